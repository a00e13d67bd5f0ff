// The colours of things: 'red+green+gold' paints the largest part of a glyph red, the smaller ones green and the inside of
// wide holes gold.
const groups = {
  blue: `
    back-forth billed-cap blanket cannon-shot check-mark cracked-shield cut-diamond door elbow-pad entry-door eye-target falling fire-bottle jigsaw-piece
    periscope plain-arrow powder-bag push puzzle return-arrow saphir shopping-cart skier surf-board tear-tracks telescope towel water-drop water-flask
    white-book worried-eyes`,
  'blue+cream': 'person-in-bed',
  'blue+gold':
    'binoculars captain-hat-profile crested-helmet crystal-ball exit-door shopping-bag spyglass winged-shield',
  'blue+red': 'bed mailbox socks',
  'blue+white': 'bolt-shield confirmed sailboat temporary-shield water-bottle',
  bronze: 'old-lantern',
  brown: `
    acorn almond american-football-ball armadillo bar-stool baseball-glove bear-face bear-head beaver bison boots bow-arrow box-trap branch-arrow camel
    capybara charging-bull chocolate-bar clothespin coffee-beans coffin cowboy-boot deer hedgehog horse-head kangaroo leather-boot log metronome mustache
    office-chair packed-planks paw porcupine prank-glasses puppet saloon-doors secret-book ship-wheel sitting-dog sloth sparrow spy table viking-helmet
    violin walking-boot wheelbarrow wood-club wood-stick wooden-chair wooden-door wooden-fence`,
  'brown+cream': 'barn-owl cookie',
  'brown+gold': `
    banana-peel banging-gavel banjo barrel bindle bird-house briefcase broom chest closed-doors djembe drum guitar hand-bag light-backpack locked-chest
    pouch-with-beads quiver school-bag shoulder-bag wallet wood-axe wooden-pegleg`,
  'brown+gold+gold': 'open-treasure-chest',
  'brown+gold+white': 'clock-tower cuckoo-clock',
  'brown+green': 'ground-sprout plant-seed seedling stump-regrowth',
  'brown+lime+lime': 'kiwi-fruit',
  'brown+orange': 'burning-tree',
  'brown+red': 'fruit-bowl soda-bottle',
  'brown+steel': 'battle-axe claw-hammer crossed-axes hammer-nails hand-saw hatchet rake war-pick',
  'brown+steel+cyan': 'magnifying-glass',
  cream: `
    arm-sling bandage-roll bandaged barbed-nails barefoot biceps cardboard-box-closed chef-toque chopsticks dead-head direction-signs domino-tiles
    dumpling dust-cloud feather-necklace files fist foot-plaster footprint frisbee gloves gold-scarab halt hand-ok high-five high-shot hole-ladder
    human-ear knee-bandage liar nest-eggs open-book pisa-tower pouring-chalice pretty-fangs punch quill-ink revolt rolling-dices scroll-unfurled
    shaking-hands shouting silenced sing slap sleepy smitten snorkel spectacles stairs-cake star-struck steam sticking-plaster surprised tally-mark-5
    target-dummy thumb-down tied-scroll topaz unbalanced weight-scale`,
  'cream+blue': 'dough-roller id-card passport',
  'cream+gold': 'coinflip',
  'cream+orange': 'egg-pod',
  'cream+red': 'ace baby-face diploma notebook poker-hand scroll-quill stabbed-note treasure-map',
  'cream+red+gold': 'house',
  cyan: `
    arcing-bolt azul-flake ball-pyramid boat-propeller body-height bolt-drop broken-bottle bubbles cracked-glass crystal-cluster crystal-growth cubes
    diamonds doubled dragon-orb droplets eel fishing-lure floating-crystal flying-trout frozen-block frozen-ring glider heavy-rain hummingbird ice-cubes
    iceberg icebergs icicles-fence igloo marbles melting-ice-cube mineral-pearls minerals perspective-dice-six-faces-six shattered-glass shield-echoes
    slingshot splash sprint stack stalactites striking-balls swirl-string thunderball tornado twister upgrade vibrating-ball water-gun waves wind-hole
    wind-slap windy-stripes winged-arrow`,
  'cyan+gold': 'bottled-bolt crystal-wand',
  'cyan+red': 'boba fizzing-flask round-bottom-flask',
  'cyan+steel+steel': 'roller-skate',
  'cyan+white': 'flood glass-celebration ice-bomb ice-skate peaks thermometer-cold',
  dark: 'bat chess-knight fedora feline ninja-mask raven spider-face unlit-bomb wolf-howl',
  'dark+gold': 'cat cauldron cluster-bomb grand-piano rolling-bomb sparky-bomb',
  'dark+gold+white': 'watch',
  'dark+orange+orange': 'fire-bomb',
  'dark+red': 'rat top-hat',
  'dark+steel+steel': 'car-wheel flat-tire',
  'dark+white': 'badger black-book photo-camera',
  'dark+white+white': 'time-bomb',
  gold: `
    ammo-box bed-lamp bugle-call bull-horns bulldozer bunk-beds cardboard-box chess-king chess-queen compass cracked-disc cross-flare crown crown-coin
    cut-lemon dandelion-flower dragon-shield electric evil-eyes falling-leaf falling-star fast-arrow fast-forward-button flanged-mace focused-lightning
    fountain-pen fur-boot gold-bar hammer-drop hazard-sign hole horseshoe house-keys imperial-crown infinity key knocked-out-stars knot laurels
    light-projector lightning-helix lightning-trio linked-rings lion lovers lyre mailed-fist medal mining-helmet misdirection moon nachos night-sleep
    open-folder padlock polar-star police-badge porcupinefish power-lightning progression queen-crown rainbow-star ring-box round-shield round-star
    scalpel scuba-tanks shepherds-crook shirt-button skeleton-key sound-on sparkles spiked-collar spikes-init stapler-heavy-duty star-formation star-key
    star-shuriken star-swirl stars-stack steamroller street-light submarine sun sundial sunset three-keys token trousers two-coins wingfoot`,
  'gold+blue+red': 'kite',
  'gold+brown':
    'banana bee bread cheese-wedge door-handle dripping-honey honey-jar honeycomb honeypot ladder rocking-chair sliced-bread ticket',
  'gold+brown+cyan': 'empty-hourglass hourglass time-trap',
  'gold+green': 'bell-pepper daisy flower-emblem sunbeams',
  'gold+green+gold': 'spiked-snail',
  'gold+purple': 'eclipse moon-bats',
  'gold+red': `
    achievement canoe carillon hunting-horn magic-lamp maracas party-hat ribbon-medal ringing-bell sport-medal star-medal trumpet tuba`,
  'gold+red+cyan': 'steam-locomotive',
  'gold+steel': 'big-diamond-ring diamond-ring pocket-watch ring spear-hook whistle',
  'gold+steel+cyan': 'diving-helmet',
  'gold+white': 'butter duck evil-moon idea light-bulb new-born plastic-duck trophy trophy-cup',
  green: `
    balloon-dog battery-100 beanstalk beetle-shell broccoli bud cactus caterpillar chameleon-glyph charging clover croc-jaws curly-wing dinosaur-egg
    double-dragon frog gas-mask gecko goblin goblin-head green-power hydra kick-scooter kid-slide leapfrog leek medicines new-shoot oak-leaf olive
    park-bench pear peas pickle pine-tree rattlesnake remedy shamrock snake snake-tongue speed-boat split-arrows sprout team-idea thorned-arrow
    thorny-vine three-leaves thumb-up tie tree-growth walkie-talkie watering-can`,
  'green+brown': 'beech growth oak',
  'green+cyan': 'plant-watering',
  'green+cyan+cyan': 'car-battery',
  'green+gold': 'banknote corn emerald frog-prince money-stack robin-hood-hat take-my-money',
  'green+orange': 'parrot-head tortoise turtle turtle-shell',
  'green+red': 'berries-bowl cactus-pot carnivorous-plant fruiting raddish shut-rose watermelon',
  'green+white': 'first-aid-kit',
  lilac:
    'concentration-orb eclipse-flare eyeball moon-orbit nautilus-shell octogonal-eye ouroboros spiral-shell sunken-eye',
  navy: 'graduate-cap',
  'navy+white': 'whale-tail',
  orange: `
    amphora ballista basketball-ball batteries battery-pack blunderbuss camping-tent chanterelles chips-bag clothesline crossbow dice-fire flash-grenade
    flashlight flat-paw-print flute french-fries highlighter hot-surface human-cannonball large-paint-brush leather-vest life-jacket lightning-flame oden
    old-wagon orange-slice ostrich paint-bucket paper-windmill pencil-ruler pumpkin pumpkin-mask recycle salmon solar-time squirrel sun-spear teapot
    three-friends thrown-spear tv`,
  'orange+brown': 'barbecue burn campfire cash croissant peanut sandwich',
  'orange+brown+red': 'pizza-slice',
  'orange+cyan': 'circling-fish',
  'orange+gold': `
    burning-book burning-meteor comet-spark corner-explosion evil-comet explosion-rays fire fire-bowl fire-breath fire-dash fire-gem fire-ring fire-shield
    fire-spell-cast fire-tail fire-zone flame flamed-leaf flaming-arrow fragmented-meteor lava match-tip mine-explosion salamander screen-impact
    small-fire smoking-volcano tacos torch volcano`,
  'orange+green+brown': 'hamburger',
  'orange+green+gold': 'snail',
  'orange+green+orange': 'carrot tangerine',
  'orange+red': 'boomerang chicken-leg ham-shank roast-chicken sausage sausages-ribbon tambourine',
  'orange+white': `
    basset-hound-head cricket-bat finch fox fox-head gingerbread-man hockey labrador-head pie-slice soccer-kick tennis-racket tropical-fish`,
  pale: 'crescent-blade half-dead',
  'pale+red': 'vampire-dracula',
  pink: `
    axolotl ballerina-shoes bubbling-bowl bunny-slippers dango donut earth-worm face-to-face flamingo heart-necklace jelly jelly-beans lightning-bow
    lightning-mask magic-palm nested-eclipses open-palm pause-button pig pill power-button snow-bottle spiral-lollipop squid-head sticky-boot triorb
    uncertainty vial winged-emblem wrapped-sweet yarn`,
  'pink+brown': 'ice-cream-cone ice-cream-scoop ice-pop',
  'pink+gold': 'cake-slice piggy-bank shiny-purse',
  'pink+green': 'lotus spoted-flower',
  'pink+purple': 'fairy',
  'pink+red': 'wrapped-heart',
  'pink+white': 'cupcake slippers',
  plum: 'fly',
  purple: `
    american-football-helmet amethyst ammonite balloons barbed-arrow baton book-pile bordered-shield bottled-shadow burst-blob cloak crenulated-shield
    crystal-eye curled-tentacle dice-twenty-faces-twenty drink-me duality exploding-planet eyepatch foot-trip grim-reaper help hooded-figure
    imbricated-arrows imp kevlar-vest knockout land-mine layered-armor magic-swirl mussel octopus pestle-mortar pummeled reticule rolling-energy
    running-ninja spine-arrow spinning-top striking-arrows striking-splinter suckered-tentacle swirled-shell tentacurl time-synchronization trade
    twirl-center vending-machine vertical-banner virtual-marker winged-scepter`,
  'purple+gold': `
    bookmark carnival-mask cosmic-egg curly-mask domino-mask drama-masks fairy-wand magic-hat pointy-hat spell-book swap-bag vampire-cape witch-face`,
  'purple+green': 'aubergine bubbling-flask potion-ball spiral-bottle standing-potion',
  'purple+pink': 'delicate-perfume health-potion heart-bottle perfume-bottle',
  red: `
    blender boot-kick bow-tie bow-tie-ribbon brick-pile brick-wall broken-heart bus-stop calendar chained-heart charm cherish chewed-heart claws crab
    crab-claw crossed-claws cupidon-arrow devil-mask drop evil-love flower-pot full-motorcycle-helmet heart-battery heart-beats heart-minus heart-plus
    heart-wings hearts imp-laugh interdiction ketchup ladybug life-support lips lipstick ninja-head opposite-hearts position-marker robber-mask rose
    shattered-heart shrimp sly sofa spinning-ribbons sunglasses time-dynamite tongue traffic-lights-red vacuum-cleaner winter-gloves`,
  'red+brown': 'match-head stamper',
  'red+cream': 'bad-gnome hot-dog mushrooms mushrooms-cluster spotted-mushroom',
  'red+cream+gold': 'mushroom-house',
  'red+dark': 'high-heel',
  'red+gold': `
    accordion checked-shield crossed-sabres dragon-head dynamite fire-extinguisher firework-rocket jester-hat matchbox present propeller-beanie red-carpet
    rolling-suitcase theater-curtains wax-seal`,
  'red+gold+cream': 'matryoshka-dolls',
  'red+gold+gold': 'armchair lantern',
  'red+gold+white': 'alarm-clock stopwatch',
  'red+green': 'cherry chili-pepper peach shiny-apple strawberry tomato',
  'red+orange': 'hot-spices scorpion',
  'red+steel': 'cooking-pot detonator pin plunger toy-mallet unicycle wrecking-ball',
  'red+steel+cyan': 'city-car',
  'red+white': `
    air-balloon apple-core book-cover bowling-strike boxing-glove boxing-glove-surprise bullseye converse-shoe cooler dart jumping-rope life-buoy magnet
    medical-thermometer megaphone mushroom-gills on-target paint-roller popcorn punch-blast race-car ringing-alarm rocket rotary-phone rubber-boot
    rule-book running-shoe scooter shop skis slot-machine sonic-shoes subway target-poster target-shot targeted thermometer-hot traffic-lights-ready-to-go
    umbrella william-tell windsock winter-hat`,
  'red+white+cyan': 'bus sewing-machine',
  rose: 'ammonite-fossil evil-fork evil-hand',
  rust: 'big-gear coiled-nail crowbar door-ring-handle oil-can tee-pipe valve',
  steel: `
    acid anchor arrowhead bouncing-sword breastplate broadhead-arrow broadsword broken-shield camp-cooking-pot cctv-camera chest-armor circular-saw
    claw-slashes cog cracked-helm crosshair electrical-socket elephant-head fishing-hook flail fork-knife-spoon french-horn gauntlet gears gladius hanger
    harpoon-trident hexagonal-nut ice-spell-cast kitchen-knives knife-fork ladle lantern-flame light-helm mace-head mantrap metal-hand nails
    pendulum-swing pincers plain-dagger plug quick-slash razor razor-blade rune-sword safety-pin saucepan saxophone scale-mail scales scissors screw
    sharp-shuriken shattered-sword shears shield shuriken sickle sight-disabled spanner spark-plug spectacle-lenses spoon spring stapler steel-door
    steeltoe-boots striking-clamps tinker trident triple-claws triple-scratches ufo unplugged vibrating-shield visored-helm whisk winged-sword`,
  'steel+brown': 'corkscrew crosscut-saw flat-hammer glaive halberd meat-cleaver mouse scythe warhammer wok',
  'steel+cyan': 'jet-pack kitchen-tap radar-dish satellite',
  'steel+gold': `
    anvil artillery-shell bullets cannon coffee-pot fencer full-metal-bucket-handle hot-meal meal mine-wagon moka-pot strongbox trash-can`,
  'steel+red':
    'curling-stone gas-stove kitchen-scale microphone old-microphone pizza-cutter robot-antennas toolbox weight',
  'steel+red+cyan': 'vintage-robot',
  'steel+white':
    'canned-fish dolphin elephant fish-bucket koala opened-food-can raccoon-head shark-fin shark-jaws wolf-head',
  'steel+white+orange': 'furnace toaster',
  stone: `
    asteroid broken-wall castle cave-entrance chess-rook crumbling-ball defensive-wall golem-head great-pyramid locked-fortress rock rune-stone
    stone-block stone-tablet stone-wheel tombstone`,
  'stone+orange+orange': 'fireplace',
  'stone+white': 'boulder-dash falling-rocks tower-fall walrus-head',
  teal: `
    comb cycle dripping-goo g-clef gem-necklace gloop healing-shield hood juggler juggling-clubs key-lock liquid-soap locked-box lockers lorgnette
    measure-tape microscope night-vision oil-drum pinata pinball-flipper ping-pong-bat rice-cooker skateboard slime snowboard soda-can square-bottle
    t-shirt triple-corn windpump`,
  'teal+gold': 'flip-flops painted-pottery',
  'teal+red': 'piranha',
  white: `
    angel-wings arrow-wings baby-bottle backward-time big-egg bolt-eye bolt-spell-cast bone-mace broken-bone broken-pottery calculator champagne-cork
    chat-bubble clockwise-rotation cloud-ring cold-heart cooking-glove cotton-flower cracked-mask crossed-bones d12 dog-bowl double-fish double-quaver
    dripping-tube eagle-head echo-ripples edged-shield egg-clutch extra-time fangs feather feathered-wing fishbone fishing flake floating-ghost
    fluffy-cloud fluffy-swirl fluffy-wing ghost goat handheld-fan heron high-kick letter-bomb lightning-storm lob-arrow love-song morbid-humour
    musical-notes noodles oyster-pearl paper-crane paper-plane papers peace-dove pearl-necklace pegasus piano-keys pillow poison-cloud polar-bear
    price-tag quill rabbit ram-profile receive-money resonance run saber-tooth sewing-needle sheep shuttlecock snowflake-1 snowflake-2 soap soccer-ball
    speaker spectre spill stairs sun-cloud swan talk thought-bubble tooth two-feathers two-shadows unicorn volleyball-ball white-tower winged-leg`,
  'white+blue': 'envelope golf-tee post-stamp toothbrush',
  'white+brown+brown': 'coffee-cup coffee-mug',
  'white+cyan': 'bathtub conversation raining snowing soap-experiment',
  'white+cyan+cyan': 'washing-machine',
  'white+dark+dark': 'panda',
  'white+gold': 'candle-flame candle-holder candle-light lighter marshmallows unlit-candelabra',
  'white+gold+gold': 'egg-eye fried-eggs',
  'white+green': 'garlic',
  'white+orange': 'snowman sushis swan-breeze traffic-cone',
  'white+red': 'chicken cow duality-mask goose milk-carton rooster seagull',
  'white+red+gold': 'lighthouse salt-shaker',
  'white+red+red': 'love-letter',
  'white+steel+cyan': 'fridge',
}

/**
 * Turns the table round once, when the module loads, so that a lookup by thing needs no search
 * through the groups. The 'blue+gold' row, for instance, yields the pair ['spyglass',
 * 'blue+gold'], and the whole combination stays together as the value. The trim matters because
 * the multi-line lists begin with a line break: without it the split would give an empty first
 * name. Any run of spaces or line breaks separates names, so lists can be rewrapped freely. A name
 * written in two groups keeps the colour of the later one, since a Map lets a later pair replace
 * an earlier one with the same key.
 */
const paints = new Map(
  Object.entries(groups).flatMap(([colour, names]) =>
    names
      .trim()
      .split(/\s+/)
      .map((name) => [name, colour]),
  ),
)
/**
 * A name in no group gets 'cream', and so does a misspelt one, without any error; a thing that
 * comes out cream unexpectedly is worth looking up in the groups. Callers use the answer in two
 * ways. items.mjs hands the full string to glyph, but cuts it at the plus signs and takes the
 * first part to choose grounds and the disc of a corner mark: 'blue+gold' for a spyglass becomes
 * 'blue'. That first part is used as a key of colours and the result is destructured, so a new
 * group must begin with a colour that exists there, or drawing its things throws.
 */
export const paintOf = (name) => paints.get(name) ?? 'cream'
