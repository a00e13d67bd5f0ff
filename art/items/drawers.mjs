// The drawers: what is pictured on talents, abilities and evolutions. Things are named after the glyphs of the free icon
// set; their colours stand in paints.mjs. The most telling things come first. Ids take them in order, so new ones go to the end.
// Some names mislead: hole is a halo, fairy a butterfly, growth a little tree, bull-horns are a demon's.

/** The 36 tags: title, the sign that stands for the tag, ground colours (top, bottom) and things. */
export const tags = {
  1: {
    title: 'good habits',
    sign: 'shiny-apple',
    ground: ['#9ec4ee', '#3c6a9c'],
    things: `
      key stairs clover acorn winter-hat biceps spoon shiny-apple toothbrush sun tooth shamrock carrot walking-boot kite thumb-up weight
      cheese-wedge milk-carton sprout bread umbrella tomato notebook toolbox water-bottle banana pillow pear sliced-bread compass spectacles
      raddish honey-jar broccoli tangerine rocking-chair kitchen-scale house open-book trophy-cup soap watering-can bird-house jumping-rope comb
      watch jigsaw-piece strawberry light-bulb big-egg beech school-bag paint-roller hammer-nails domino-tiles house-keys socks cactus-pot pumpkin
      mailbox sewing-machine light-backpack cherry fork-knife-spoon wooden-fence bell-pepper fried-eggs oak-leaf hand-saw`,
  },
  2: {
    title: 'force with manners',
    sign: 'boot-kick',
    ground: ['#e6bb8c', '#8c4a2e'],
    things: `
      halt boot-kick door flat-hammer entry-door cowboy-boot traffic-cone saloon-doors bowling-strike boxing-glove elbow-pad wrecking-ball
      leather-boot elephant-head tennis-racket charging-bull punch boxing-glove-surprise shopping-cart warhammer steamroller ping-pong-bat
      basketball-ball slap push baseball-glove ram-profile hammer-drop wind-slap hockey punch-blast exit-door bulldozer soccer-ball pendulum-swing
      pinball-flipper soccer-kick toy-mallet goat bull-horns cricket-bat plunger whale-tail steeltoe-boots high-kick magnet interdiction
      banging-gavel american-football-ball`,
  },
  3: {
    title: 'keeping one’s distance',
    sign: 'high-shot',
    ground: ['#b0a83c', '#624a12'],
    things: `
      high-shot dart spyglass slingshot boomerang eagle-head binoculars paper-plane megaphone broadhead-arrow water-gun blunderbuss post-stamp
      telescope envelope lighthouse glider quiver rotary-phone robin-hood-hat target-shot cannon thrown-spear fishing bow-arrow bullseye periscope
      fishing-hook winged-arrow crossbow frisbee rocket radar-dish spear-hook satellite hunting-horn lob-arrow shuttlecock air-balloon
      walkie-talkie fishing-lure ballista heron chopsticks golf-tee cctv-camera ufo flashlight`,
  },
  4: {
    title: 'just one more',
    sign: 'ball-pyramid',
    ground: ['#7d5ce6', '#2e2096'],
    things: `
      shirt-button marbles egg-clutch cookie wrapped-sweet peas cherry bullets popcorn bubbles pearl-necklace peanut jelly-beans olive strawberry
      nails honeycomb ball-pyramid salt-shaker acorn berries-bowl corn cubes golf-tee almond pickle striking-clamps cheese-wedge heavy-rain
      volleyball-ball coffee-beans donut ammo-box papers chips-bag broccoli ladybug artillery-shell pill pouch-with-beads striking-balls
      snowflake-2 french-fries caterpillar dango nachos mineral-pearls sheep chocolate-bar soccer-ball kiwi-fruit sausages-ribbon`,
  },
  5: {
    title: 'too close',
    sign: 'fist',
    ground: ['#4ecfe0', '#12707c'],
    things: `
      broadsword fist crab-claw mailed-fist saber-tooth crossed-axes bear-head battle-axe croc-jaws dough-roller cherish flanged-mace fangs
      meat-cleaver baton paw bread gladius gauntlet plain-dagger claws crossed-sabres wood-axe shaking-hands claw-hammer spiked-collar
      kitchen-knives leek spanner revolt flail war-pick boxing-glove glaive claw-slashes mace-head wood-club halberd sickle whisk crowbar wok
      shark-jaws high-five cactus hatchet ladle rake lips lion knife-fork bone-mace trident sausage`,
  },
  6: {
    title: 'staying put',
    sign: 'round-shield',
    ground: ['#6f96c2', '#265970'],
    things: `
      breastplate pillow checked-shield round-shield crenulated-shield life-jacket armadillo rock turtle-shell shield igloo armchair padlock
      mussel strongbox sofa hedgehog castle white-tower tortoise brick-wall anchor crested-helmet kevlar-vest edged-shield barrel wooden-fence
      elephant cooking-pot gauntlet cactus dragon-shield cooking-glove bordered-shield chest-armor winter-gloves diving-helmet wooden-door
      locked-fortress visored-helm mining-helmet american-football-helmet light-helm umbrella beetle-shell tooth steel-door blanket viking-helmet
      defensive-wall ammonite crab scale-mail turtle leather-vest log stone-block chess-rook layered-armor full-motorcycle-helmet big-egg`,
  },
  7: {
    title: 'sudden ends',
    sign: 'rolling-bomb',
    ground: ['#e0be48', '#7d5010'],
    things: `
      dynamite unlit-bomb popcorn present soda-bottle fire-bomb gas-stove firework-rocket rolling-bomb explosion-rays smoking-volcano oil-drum
      matchbox cannon-shot time-dynamite sparky-bomb letter-bomb balloons fizzing-flask corner-explosion detonator time-bomb champagne-cork
      burst-blob barrel soda-can volcano powder-bag cluster-bomb mine-explosion land-mine boxing-glove-surprise box-trap screen-impact cannon
      egg-eye porcupinefish rocket rice-cooker pumpkin-mask fire-bottle party-hat fire-extinguisher watermelon`,
  },
  8: {
    title: 'heat',
    sign: 'flame',
    ground: ['#d8623c', '#7a0b0b'],
    things: `
      flame fire match-head burn cooking-pot chili-pepper fireplace campfire fire-bowl candle-flame toaster gas-stove sun burning-meteor
      fire-extinguisher thermometer-hot hot-meal fire-ring pizza-slice wok cauldron flamed-leaf candle-light torch salamander ketchup
      cooking-glove furnace fire-spell-cast small-fire fried-eggs flaming-arrow smoking-volcano chicken-leg camp-cooking-pot fire-zone lighter
      hot-spices fire-shield fire-gem match-tip hot-dog lantern-flame candle-holder fire-tail fire-dash burning-tree matchbox burning-book
      barbecue hot-surface marshmallows fire-breath lava`,
  },
  9: {
    title: 'leftovers',
    sign: 'spotted-mushroom',
    ground: ['#7fcf35', '#3f6a0c'],
    things: `
      standing-potion cauldron fishbone perfume-bottle mushroom-gills cheese-wedge snake trash-can socks scorpion garlic mushrooms
      round-bottom-flask square-bottle spiral-bottle slime rat milk-carton spoted-flower aubergine apple-core chanterelles snake-tongue
      spider-face bubbling-flask poison-cloud carnivorous-plant delicate-perfume gas-mask opened-food-can canned-fish frog octopus sushis vial fly
      potion-ball mushrooms-cluster sandwich rattlesnake badger earth-worm drink-me jelly acid spotted-mushroom bee dripping-goo dripping-tube
      bubbling-bowl raven sausage hamburger`,
  },
  10: {
    title: 'small cuts',
    sign: 'drop',
    ground: ['#ea4b4b', '#850f27'],
    things: `
      papers scissors pin broken-pottery briefcase thorny-vine quill shut-rose envelope razor-blade fountain-pen razor bat cactus pretty-fangs
      shattered-glass safety-pin open-folder rose droplets kitchen-knives claw-slashes plain-dagger broken-bottle scalpel files shark-fin stapler
      ice-skate stamper piranha fangs paper-plane pizza-cutter thorned-arrow barbed-nails glaive cat stapler-heavy-duty notebook circular-saw drop
      hedgehog shears crosscut-saw triple-scratches corkscrew`,
  },
  11: {
    title: 'stillness',
    sign: 'snowflake-2',
    ground: ['#4aa9e6', '#14607c'],
    things: `
      snowflake-2 ice-cubes winter-gloves ice-pop fur-boot crystal-cluster iceberg fridge stalactites snowman winter-hat ice-bomb ice-cream-cone
      whale-tail boots ice-spell-cast igloo frozen-block thermometer-cold snowflake-1 crystal-growth boba snowboard floating-crystal polar-bear
      cooler icebergs snowing ice-cream-scoop peaks icicles-fence azul-flake cold-heart skis melting-ice-cube ice-skate snow-bottle walrus-head
      fish-bucket minerals frozen-ring flake skier cut-lemon`,
  },
  12: {
    title: 'seeing stars',
    sign: 'knocked-out-stars',
    ground: ['#2fd0b0', '#0b6a4a'],
    things: `
      knocked-out-stars saucepan surprised book-cover knockout drum weight star-struck ringing-bell anvil sleepy boxing-glove sun-spear
      grand-piano round-star ringing-alarm dead-head uncertainty alarm-clock star-swirl carillon star-formation flat-hammer thought-bubble moon
      stars-stack brick-pile rolling-energy twirl-center wok bowling-strike falling-star cuckoo-clock toy-mallet book-pile hammer-drop speaker
      lantern spiral-lollipop black-book flower-pot help flash-grenade rake soap whistle tambourine`,
  },
  13: {
    title: 'the wrong moment',
    sign: 'power-lightning',
    ground: ['#7690ff', '#21407b'],
    things: `
      power-lightning fork-knife-spoon kite raining bolt-drop battery-pack car-battery light-bulb plug umbrella sun-cloud bottled-bolt flashlight
      focused-lightning spark-plug rubber-boot bolt-eye thunderball green-power bolt-shield batteries trident lightning-trio windsock
      lightning-storm arcing-bolt lightning-mask electrical-socket lightning-flame idea charging lighthouse cloud-ring unplugged lightning-bow
      electric tv magnet rooster eel street-light battery-100 power-button comet-spark balloons bolt-spell-cast sparkles kitchen-tap
      lightning-helix golf-tee`,
  },
  14: {
    title: 'three in the morning',
    sign: 'domino-mask',
    ground: ['#74747f', '#2c2d3a'],
    things: `
      domino-mask moon ghost cat wolf-head hood ninja-head bat evil-eyes duality-mask raven crescent-blade closed-doors vampire-cape hooded-figure
      candle-light floating-ghost feline evil-moon night-vision sunglasses bottled-shadow barn-owl eclipse ninja-mask unlit-candelabra curly-mask
      night-sleep two-shadows moon-bats robber-mask fedora shuriken top-hat bed-lamp spectre sly wolf-howl mouse carnival-mask lockers umbrella
      cloak door-handle slippers door`,
  },
  15: {
    title: 'delay',
    sign: 'snail',
    ground: ['#8b8dc2', '#3a4769'],
    things: `
      sheep snail anchor sloth tortoise spiked-snail office-chair night-sleep papers honeypot armchair weight rocking-chair caterpillar files
      koala pillow hourglass person-in-bed traffic-lights-red elephant traffic-cone stamper honey-jar turtle sticky-boot sleepy slippers capybara
      panda ticket sofa rolling-suitcase coffee-cup bus-stop teapot dripping-honey bunny-slippers empty-hourglass pause-button walking-boot
      calendar old-wagon butter bathtub interdiction`,
  },
  16: {
    title: 'I am fine',
    sign: 'sticking-plaster',
    ground: ['#fa89a5', '#9a2f5c'],
    things: `
      sticking-plaster broken-pottery broken-heart cracked-helm cracked-shield bee pummeled cactus broken-wall bandage-roll tooth hammer-nails
      broken-shield umbrella banana-peel foot-trip broken-bottle bandaged first-aid-kit boxing-glove mantrap pill wooden-pegleg gingerbread-man
      eyepatch foot-plaster broken-bone heart-minus medical-thermometer falling remedy arm-sling egg-eye shattered-heart rake falling-rocks boots
      worried-eyes knee-bandage dead-head hot-surface flat-tire medicines heart-battery hedgehog tear-tracks thumb-up shattered-glass life-support
      frog shepherds-crook cracked-disc barefoot cracked-mask chewed-heart shattered-sword`,
  },
  17: {
    title: 'exactly right',
    sign: 'bullseye',
    ground: ['#dcd54e', '#7d6b16'],
    things: `
      bullseye check-mark plain-dagger magnifying-glass crystal-eye microscope medal chess-knight dart polar-star pin jigsaw-piece chess-queen
      measure-tape round-star fountain-pen target-poster star-shuriken scales cut-diamond confirmed lorgnette trophy-cup target-shot spikes-init
      key telescope spectacles dice-twenty-faces-twenty key-lock on-target eagle-head arrowhead eye-target diamonds gem-necklace pencil-ruler
      william-tell sewing-needle sharp-shuriken fencer compass reticule cross-flare idea targeted ace crosshair cut-lemon`,
  },
  18: {
    title: 'friends who come for the food',
    sign: 'paw',
    ground: ['#5cc95c', '#1f6420'],
    things: `
      dog-bowl ringing-bell sitting-dog fox pig vintage-robot bat ladybug ghost plastic-duck bear-head labrador-head cupcake elephant magic-hat
      badger goose party-hat hedgehog rooster hot-dog octopus raccoon-head goblin-head sheep panda bee barn-owl basset-hound-head cake-slice
      robot-antennas imp snowman whistle squirrel crab paw dragon-head love-letter axolotl golem-head spider-face lion beaver gingerbread-man
      whale-tail polar-bear balloons mouse envelope bird-house magic-lamp ham-shank cat rabbit dolphin flamingo meal raven hunting-horn horse-head
      fox-head chicken mushroom-house wolf-head squid-head koala frog-prince cheese-wedge bison`,
  },
  19: {
    title: 'not being there',
    sign: 'feather',
    ground: ['#1d8a7c', '#003f2a'],
    things: `
      feather fairy hummingbird theater-curtains ballerina-shoes cloak exit-door frog sight-disabled fluffy-cloud falling-leaf paper-crane
      spinning-ribbons flamingo ninja-mask feline gecko full-metal-bucket-handle kangaroo cloud-ring feathered-wing jumping-rope soap magic-swirl
      chameleon-glyph broom washing-machine swan towel hanger handheld-fan banana-peel paper-plane vacuum-cleaner axolotl curly-wing clothesline
      two-feathers deer bubbles leapfrog mouse ghost kite dust-cloud fox dandelion-flower soap-experiment sparrow clothespin eel umbrella pig
      squirrel finch wind-slap shuttlecock`,
  },
  20: {
    title: 'being late',
    sign: 'running-shoe',
    ground: ['#ae99e2', '#464086'],
    things: `
      winged-leg running-shoe wingfoot robin-hood-hat car-wheel converse-shoe subway boots pegasus bus horseshoe kick-scooter roller-skate
      horse-head top-hat rabbit race-car ticket skateboard skis steam-locomotive coffee-cup cog run rocket fast-forward-button tie hummingbird
      city-car paper-plane jet-pack sonic-shoes croissant frog stopwatch ostrich heart-wings briefcase propeller-beanie winged-arrow speed-boat
      boat-propeller fox fluffy-wing bindle unicycle scooter pocket-watch sprint rolling-suitcase sailboat flip-flops`,
  },
  21: {
    title: 'waiting',
    sign: 'hourglass',
    ground: ['#56c9a3', '#136039'],
    things: `
      coffee-cup hourglass coffee-beans watch alarm-clock time-synchronization solar-time pause-button big-egg pocket-watch clock-tower moka-pot
      stopwatch teapot recycle extra-time egg-pod cycle metronome gears coffee-mug traffic-lights-ready-to-go sundial spinning-top ticket
      backward-time rocking-chair cog temporary-shield ringing-bell fried-eggs empty-hourglass office-chair toaster fast-forward-button
      washing-machine night-sleep cuckoo-clock rolling-energy bus-stop coffee-pot time-trap clockwise-rotation`,
  },
  22: {
    title: 'rust and whispers',
    sign: 'octogonal-eye',
    ground: ['#6d5380', '#291b3a'],
    things: `
      key-lock octogonal-eye skeleton-key padlock coiled-nail chained-heart cog human-ear silenced gears big-gear nails tentacurl lips
      door-ring-handle sunken-eye steel-door tee-pipe curled-tentacle hexagonal-nut octopus screw moon-orbit windpump old-lantern ammonite-fossil
      anchor ouroboros spanner stone-wheel valve eclipse-flare suckered-tentacle oil-can tombstone locked-box concentration-orb horseshoe eyeball
      nautilus-shell carillon pincers spiral-shell crowbar`,
  },
  23: {
    title: 'becoming',
    sign: 'sprout',
    ground: ['#d95bb8', '#771577'],
    things: `
      sprout trousers stairs watering-can growth flower-pot mushroom-gills graduate-cap seedling progression big-egg measure-tape ground-sprout
      tree-growth carrot stump-regrowth moon new-born baby-bottle beanstalk fairy bud plant-seed ladder milk-carton acorn weight-scale school-bag
      body-height dinosaur-egg new-shoot pencil-ruler cotton-flower pumpkin nest-eggs boots caterpillar water-drop oak fruiting egg-clutch
      cactus-pot matryoshka-dolls bread t-shirt upgrade plant-watering duck baby-face three-leaves`,
  },
  24: {
    title: 'care',
    sign: 'heart-plus',
    ground: ['#b9ea8e', '#4f8a3c'],
    things: `
      bathtub heart-plus teapot slippers blanket health-potion rocking-chair healing-shield pillow cooking-pot honeypot lotus water-flask socks
      hot-meal cookie liquid-soap hearts tangerine cupcake winter-gloves sticking-plaster shiny-apple roast-chicken cherish coffee-mug towel
      pie-slice life-buoy heart-beats croissant heart-wings remedy milk-carton water-drop heart-bottle orange-slice peach chicken-leg fruit-bowl
      noodles pestle-mortar umbrella strawberry bread yarn soap ladle medicines aubergine bed first-aid-kit honey-jar wrapped-heart daisy
      kiwi-fruit cut-lemon`,
  },
  25: {
    title: 'bargains nobody needed',
    sign: 'two-coins',
    ground: ['#f2de3e', '#9c7412'],
    things: `
      two-coins money-stack price-tag cut-diamond queen-crown piggy-bank shop strongbox treasure-map chest banknote shopping-cart shopping-bag
      swap-bag shiny-purse slot-machine scales wheelbarrow crown-coin clover receive-money diamond-ring top-hat donut present horseshoe briefcase
      open-treasure-chest emerald oyster-pearl amethyst cash take-my-money flamingo blender kitchen-scale pouch-with-beads vacuum-cleaner
      magic-lamp coinflip bad-gnome pearl-necklace wrapped-sweet key barrel saphir vending-machine gold-bar wallet goose hand-bag toaster unicycle
      fox mailbox crystal-ball token frog calculator`,
  },
  26: {
    title: 'small print',
    sign: 'scroll-quill',
    ground: ['#4d4249', '#1c1518'],
    things: `
      diploma scroll-unfurled cracked-mask cracked-glass magnifying-glass goblin-head imp devil-mask puppet pointy-hat candle-flame ring snake bat
      broken-heart tied-scroll evil-moon tombstone evil-eyes magic-lamp chained-heart scroll-quill evil-love raven shattered-heart morbid-humour
      locked-chest bottled-shadow evil-hand padlock crystal-ball ghost stabbed-note wax-seal fountain-pen vampire-dracula evil-fork witch-face
      salt-shaker crossed-bones imp-laugh hazard-sign cat cauldron half-dead liar thumb-down`,
  },
  27: {
    title: 'showing off',
    sign: 'jester-hat',
    ground: ['#f0c834', '#955c00'],
    things: `
      jester-hat duality-mask top-hat megaphone flower-pot tuba prank-glasses mustache lips smitten party-hat photo-camera balloons saxophone
      juggling-clubs violin rose star-struck sunglasses bow-tie flamingo high-heel sing whistle pinata banjo microphone bow-tie-ribbon chat-bubble
      guitar tongue drama-masks french-horn g-clef drum red-carpet musical-notes love-song ballerina-shoes crown theater-curtains piano-keys
      trophy-cup parrot-head lyre maracas surprised carnival-mask accordion hand-ok medal juggler djembe trumpet spoted-flower old-microphone
      shouting thumb-up`,
  },
  28: {
    title: 'two of everything',
    sign: 'shaking-hands',
    ground: ['#42cbd1', '#0d6a62'],
    things: `
      coffee-mug opposite-hearts linked-rings blanket camping-tent balloons domino-tiles peas shaking-hands cherry two-coins duality canoe
      wrapped-heart circling-fish high-five ping-pong-bat glass-celebration jigsaw-piece pizza-slice park-bench ice-cream-cone two-feathers
      winter-gloves knot walkie-talkie boots puzzle sticking-plaster face-to-face umbrella sofa key-lock trade maracas talk flamingo love-letter
      lovers socks three-friends slippers team-idea back-forth heart-necklace charm bunk-beds conversation matryoshka-dolls double-fish dumpling`,
  },
  29: {
    title: 'the full stop',
    sign: 'scissors',
    ground: ['#ff86ca', '#8a2069'],
    things: `
      scissors top-hat hourglass shears rose tombstone grim-reaper chess-queen candle-flame raven ringing-bell scythe shut-rose closed-doors
      unlit-candelabra lotus bow-tie night-sleep plain-dagger wax-seal bookmark umbrella crown unplugged tie coffin sickle broken-heart fedora
      sunset empty-hourglass piano-keys theater-curtains falling-leaf power-button ace chess-king morbid-humour cat envelope moon exit-door
      crescent-blade book-cover whistle feather black-book`,
  },
  30: {
    title: 'now',
    sign: 'roller-skate',
    ground: ['#eba5e4', '#782788'],
    things: `
      roller-skate banana-peel kick-scooter skateboard snowboard frog ice-skate jet-pack fox fluffy-swirl falling-star rocket tornado soap frisbee
      saucepan wind-slap running-ninja coffee-cup comet-spark fire-dash swirl-string wind-hole hot-meal shopping-cart quick-slash kangaroo kite
      charging-bull paper-windmill surf-board skis paper-plane fast-arrow race-car leapfrog curling-stone run windy-stripes hummingbird unicycle
      human-cannonball banana sonic-shoes speed-boat winged-sword rabbit whale-tail waves horse-head sprint noodles feline wheelbarrow kid-slide
      bouncing-sword dolphin flying-trout wingfoot umbrella cloud-ring exit-door squirrel magnet twister sailboat butter boulder-dash swan-breeze`,
  },
  31: {
    title: 'splinters',
    sign: 'quiver',
    ground: ['#d6c3a6', '#7a5c44'],
    things: `
      pin feather hedgehog arrowhead olive winged-arrow striking-splinter dango quiver quill wood-stick safety-pin cactus plain-arrow barbed-arrow
      william-tell dart paper-plane chopsticks sewing-needle match-head bow-arrow pine-tree porcupine striking-arrows oden nails strawberry tooth
      branch-arrow thorned-arrow fountain-pen spine-arrow flaming-arrow broadhead-arrow cupidon-arrow arrow-wings acorn fishing-hook
      imbricated-arrows lob-arrow sharp-shuriken shut-rose fishbone high-shot`,
  },
  32: {
    title: 'being on a list',
    sign: 'stamper',
    ground: ['#8ed6c0', '#2f6f58'],
    things: `
      position-marker post-stamp ribbon-medal bookmark highlighter photo-camera check-mark stamper price-tag round-star clothespin spy wax-seal
      medal eye-target flat-paw-print id-card pin sheep mailbox lipstick virtual-marker traffic-cone passport sport-medal bow-tie-ribbon confirmed
      vertical-banner paint-bucket cctv-camera envelope light-projector target-poster star-medal achievement large-paint-brush magnifying-glass
      footprint police-badge lips diploma notebook tally-mark-5 sticking-plaster`,
  },
  33: {
    title: 'saying things twice',
    sign: 'doubled',
    ground: ['#6e7ad0', '#263a70'],
    things: `
      fairy-wand echo-ripples doubled opposite-hearts peas boomerang cherry spectacle-lenses sound-on two-feathers crystal-wand magic-swirl
      three-leaves fire-spell-cast parrot-head crossed-sabres two-coins double-quaver double-fish cubes cycle poker-hand ringing-bell duality
      vibrating-ball matryoshka-dolls triple-claws infinity spell-book rolling-dices double-dragon files shield-echoes linked-rings papers speaker
      binoculars triorb split-arrows megaphone stack three-keys resonance return-arrow vibrating-shield nested-eclipses hydra lyre ice-spell-cast
      carillon two-shadows triple-corn`,
  },
  34: {
    title: 'no idea',
    sign: 'rolling-dices',
    ground: ['#ad35e6', '#470080'],
    things: `
      rolling-dices plastic-duck frog-prince crystal-ball jester-hat poker-hand flamingo spoon magic-hat fairy-wand balloon-dog uncertainty
      rule-book boots magic-palm saucepan help banana ufo tropical-fish mushroom-house octopus donut chicken magic-lamp unicorn potion-ball
      perspective-dice-six-faces-six present dice-fire spiral-lollipop party-hat spell-book vintage-robot cactus teapot propeller-beanie pinata
      sparkles cheese-wedge goose salmon dice-twenty-faces-twenty umbrella slot-machine sandwich pig star-swirl d12 tacos hamburger`,
  },
  35: {
    title: 'plans undone',
    sign: 'burning-meteor',
    ground: ['#b9506d', '#4f0f2e'],
    things: `
      burning-meteor coffee-mug screw misdirection tornado puzzle exploding-planet cat toolbox wooden-chair spill hexagonal-nut jigsaw-piece
      splash octopus rolling-energy pisa-tower evil-comet domino-tiles spanner cardboard-box cracked-disc sofa packed-planks egg-eye hand-saw knot
      asteroid tower-fall crumbling-ball flood fragmented-meteor broken-pottery tinker falling-star swirled-shell table broken-wall
      shattered-glass spring bar-stool papers nails yarn falling twister goblin goat hammer-nails banana-peel`,
  },
  36: {
    title: 'good intentions',
    sign: 'angel-wings',
    ground: ['#f3e9c0', '#a58748'],
    things: `
      hole angel-wings winged-shield heart-wings winged-scepter lantern winged-sword cherish ringing-bell candle-flame umbrella hearts fairy flute
      sun peace-dove pegasus fairy-wand watering-can round-star swan first-aid-kit crystal-cluster candle-light key fluffy-cloud white-book soap
      flower-emblem present unicorn sunbeams lyre feathered-wing life-buoy scales open-palm crown feather carillon cupcake sun-cloud bugle-call
      sheep hummingbird winged-emblem bow-tie-ribbon sunset polar-star laurels lotus`,
  },
}

/**
 * The 27 characters: ground colours, the thing of their own ability, the thing of their bond and the things of their
 * classes. Each of the three rows is one class: first itself, then the three that may follow it.
 */
export const characters = {
  101: {
    name: 'Tam',
    colour: '#607bd6',
    own: 'cardboard-box-closed',
    bond: 'winged-leg',
    classes: [
      'shoulder-bag envelope letter-bomb mailbox',
      'direction-signs kick-scooter wingfoot hole-ladder',
      'ribbon-medal stairs captain-hat-profile progression',
    ],
  },
  102: {
    name: 'Bristle',
    colour: '#58a564',
    own: 'hedgehog',
    bond: 'quiver',
    classes: [
      'quill striking-splinter porcupine pin',
      'binoculars barn-owl spyglass robin-hood-hat',
      'mushroom-gills arrowhead frog mushrooms',
    ],
  },
  103: {
    name: 'Dame Brunna',
    colour: '#9c3f52',
    own: 'shield',
    bond: 'umbrella',
    classes: [
      'hand-bag crested-helmet armchair white-tower',
      'candle-light ringing-bell lantern moon',
      'cooking-pot roast-chicken ladle hot-meal',
    ],
  },
  104: {
    name: 'Figgy',
    colour: '#d692b0',
    own: 'pointy-hat',
    bond: 'files',
    classes: [
      'flame wok fire-extinguisher burn',
      'plastic-duck bathtub goose magic-hat',
      'spell-book cycle graduate-cap notebook',
    ],
  },
  105: {
    name: 'Senuk',
    colour: '#b8a66e',
    own: 'bandaged',
    bond: 'bandage-roll',
    classes: [
      'stone-tablet great-pyramid gold-scarab scroll-unfurled',
      'hourglass sundial camel tombstone',
      'broken-bone crossed-bones shepherds-crook sticking-plaster',
    ],
  },
  106: {
    name: 'Ossi',
    colour: '#557394',
    own: 'party-hat',
    bond: 'love-letter',
    classes: [
      'balloons cake-slice whistle present',
      'unlit-candelabra candle-flame bottled-shadow moon',
      'stabbed-note door raven ghost',
    ],
  },
  107: {
    name: 'Gusta',
    colour: '#655cd0',
    own: 'kite',
    bond: 'knot',
    classes: [
      'lightning-storm raining bolt-drop cloud-ring',
      'power-lightning light-bulb bolt-eye umbrella',
      'windsock paper-windmill rubber-boot wind-slap',
    ],
  },
  108: {
    name: 'Dravok',
    colour: '#c04890',
    own: 'bull-horns',
    bond: 'shaking-hands',
    classes: [
      'calculator drop banknote pretty-fangs',
      'fist punch-blast slap gauntlet',
      'briefcase tie office-chair imp',
    ],
  },
  109: {
    name: 'Hurry',
    colour: '#489648',
    own: 'tortoise',
    bond: 'rolling-suitcase',
    classes: [
      'turtle-shell round-shield house rock',
      'traffic-cone snail interdiction traffic-lights-red',
      'curling-stone hockey bowling-strike ice-skate',
    ],
  },
  110: {
    name: 'Dollop',
    colour: '#46ce7c',
    own: 'slime',
    bond: 'sticky-boot',
    classes: ['meal cupcake sandwich pie-slice', 'jelly spoon honey-jar jelly-beans', 'gloop bubbles unbalanced tie'],
  },
  111: {
    name: 'Folio',
    colour: '#7560a8',
    own: 'open-book',
    bond: 'conversation',
    classes: [
      'spectacles stopwatch bookmark fast-forward-button',
      'notebook quill-ink scroll-quill files',
      'papers earth-worm scissors spill',
    ],
  },
  112: {
    name: 'Seven',
    colour: '#9e9d89',
    own: 'sheep',
    bond: 'tally-mark-5',
    classes: [
      'wooden-fence leapfrog winged-leg jumping-rope',
      'pillow night-sleep bed sleepy',
      'two-shadows calculator doubled domino-tiles',
    ],
  },
  113: {
    name: 'Fluvio',
    colour: '#c5448c',
    own: 'flamingo',
    bond: 'two-feathers',
    classes: [
      'high-heel feather swan ballerina-shoes',
      'fencer pin gladius polar-star',
      'rooster rose sunbeams gloves',
    ],
  },
  114: {
    name: 'Neverwink',
    colour: '#be4558',
    own: 'vampire-cape',
    bond: 'moon-bats',
    classes: [
      'fork-knife-spoon tomato drop pretty-fangs',
      'unlit-candelabra bat moon closed-doors',
      'fangs nails screw saber-tooth',
    ],
  },
  115: {
    name: 'Thud',
    colour: '#8b5149',
    own: 'dynamite',
    bond: 'rolling-bomb',
    classes: [
      'mine-wagon cave-entrance broken-wall barrel',
      'mining-helmet match-head gas-stove lantern-flame',
      'exit-door boot-kick punch-blast steel-door',
    ],
  },
  116: {
    name: 'Umbo',
    colour: '#5f5078',
    own: 'two-shadows',
    bond: 'duality',
    classes: [
      'street-light fedora eclipse sunset',
      'door running-ninja quick-slash entry-door',
      'candle-holder empty-hourglass candle-flame crescent-blade',
    ],
  },
  117: {
    name: 'Glub',
    colour: '#397cb1',
    own: 'diving-helmet',
    bond: 'snorkel',
    classes: [
      'scuba-tanks harpoon-trident whale-tail bubbles',
      'ice-cubes polar-bear iceberg waves',
      'barrel submarine porcupinefish cluster-bomb',
    ],
  },
  118: {
    name: 'Ducat',
    colour: '#c29036',
    own: 'fox',
    bond: 'piggy-bank',
    classes: [
      'two-coins progression cash money-stack',
      'rotary-phone key lorgnette light-bulb',
      'magnifying-glass scroll-unfurled fountain-pen wax-seal',
    ],
  },
  119: {
    name: 'Button',
    colour: '#7a5142',
    own: 'bear-face',
    bond: 'wrapped-heart',
    classes: [
      'shirt-button scissors puppet knot',
      'life-support sticking-plaster barefoot nails',
      'pin safety-pin target-dummy position-marker',
    ],
  },
  120: {
    name: 'Bitsy',
    colour: '#2b7a58',
    own: 'croc-jaws',
    bond: 'high-five',
    classes: [
      'saber-tooth ham-shank sandwich shark-jaws',
      'tooth wrapped-sweet toothbrush standing-potion',
      'papers scissors files razor-blade',
    ],
  },
  121: {
    name: 'Ruddle',
    colour: '#8a5a32',
    own: 'octogonal-eye',
    bond: 'id-card',
    classes: ['metal-hand cracked-disc asteroid door-ring-handle dust-cloud'],
  },
  122: {
    name: 'Overmorrow',
    colour: '#56acb8',
    own: 'back-forth',
    bond: 'eye-target',
    classes: [
      'bullets battery-pack striking-balls artillery-shell',
      'check-mark stopwatch backward-time clockwise-rotation',
      'jet-pack rocket pocket-watch surf-board',
    ],
  },
  123: {
    name: 'Posy',
    colour: '#e29dc4',
    own: 'hearts',
    bond: 'linked-rings',
    classes: [
      'diamond-ring umbrella high-heel hand-bag',
      'cooking-pot stairs-cake glass-celebration cupcake',
      'musical-notes steeltoe-boots violin ballerina-shoes',
    ],
  },
  124: {
    name: 'Brine',
    colour: '#a04a42',
    own: 'shrimp',
    bond: 'claws',
    classes: [
      'crab-claw meat-cleaver crab pincers',
      'boxing-glove anchor wrecking-ball crossed-claws',
      'camp-cooking-pot thermometer-hot chef-toque steam',
    ],
  },
  125: {
    name: 'Quip',
    colour: '#b67f43',
    own: 'jester-hat',
    bond: 'drama-masks',
    classes: [
      'tongue prank-glasses shouting juggling-clubs',
      'banana-peel book-cover theater-curtains misdirection',
      'plastic-duck rolling-dices party-hat magic-hat',
    ],
  },
  126: {
    name: 'Puddle',
    colour: '#7ec5db',
    own: 'snowman',
    bond: 'winter-gloves',
    classes: [
      'snowflake-2 carrot ice-cubes frozen-block',
      'ice-skate car-wheel curling-stone icebergs',
      'igloo white-tower brick-wall castle',
    ],
  },
  127: {
    name: 'Haloise',
    colour: '#cac2a6',
    own: 'angel-wings',
    bond: 'winged-shield',
    classes: [
      'musical-notes lyre ringing-bell bugle-call',
      'power-lightning bolt-spell-cast thunderball sun-cloud',
      'round-star ribbon-medal check-mark stars-stack',
    ],
  },
}

/** The 48 treasures, in order. */
export const treasures = `
  locked-chest queen-crown cut-diamond star-key magic-lamp trophy treasure-map pocket-watch emerald crystal-ball pearl-necklace magic-hat
  diamond-ring gold-scarab ship-wheel rune-sword oyster-pearl spell-book floating-crystal lyre amphora compass topaz winged-scepter
  skeleton-key dragon-orb chest-armor imperial-crown big-diamond-ring cosmic-egg crown-coin secret-book saphir pouring-chalice gem-necklace spyglass
  dragon-shield rune-stone crystal-wand violin amethyst ring-box painted-pottery winged-sword feather-necklace gold-bar matryoshka-dolls open-treasure-chest`

/** The marks that evolutions add to the picture of their weapon or skill, in order. */
const evolutions = {
  101: 'peas bubbles flame fast-forward-button round-star two-coins target-shot',
  102: 'feather olive flame three-leaves cactus arrowhead',
  103: 'marbles weight flame handheld-fan boot-kick',
  104: 'musical-notes high-heel drum queen-crown rose',
  105: 'chili-pepper flame salt-shaker dragon-head cloud-ring',
  106: 'house boomerang love-letter running-shoe two-feathers',
  107: 'three-friends scroll-unfurled coffee-mug stamper party-hat',
  108: 'teapot ufo cupcake cycle broken-pottery',
  109: 'sun heart-plus ringing-bell sofa roast-chicken',
  110: 'drop pretty-fangs boba tomato moon',
  111: 'mushroom-gills boba socks bubbles snake',
  112: 'pinball-flipper ringing-bell power-lightning stars-stack magnet',
  113: 'paw dog-bowl frisbee whistle sitting-dog',
  114: 'price-tag drop two-coins heart-minus scales',
  115: 'oak-leaf round-star goat knot bullseye',
  116: 'bubbles soap towel flame snowflake-2',
  117: 'snowflake-2 ice-cream-cone strawberry ice-cubes tooth',
  118: 'thumb-down evil-eyes notebook raven chat-bubble',
  119: 'moon bat alarm-clock cat eclipse',
  120: 'pillow night-sleep feather sheep blanket',
  121: 'moon wolf-howl cheese-wedge eclipse waves',
  122: 'plastic-duck rolling-dices magic-hat help fairy-wand',
  123: 'letter-bomb flame papers post-stamp shouting',
  124: 'rose bow-tie polar-star teapot feather',
  125: 'power-lightning kite raining rubber-boot magnet',
  126: 'two-coins queen-crown cut-diamond piggy-bank banknote',
  127: 'bookmark spectacles padlock stamper papers',
  128: 'battery-pack fast-forward-button rocket price-tag power-button',
  129: 'alarm-clock moon sun ringing-bell lantern night-sleep',
  130: 'shattered-glass volleyball-ball boxing-glove running-shoe house sticking-plaster',
  131: 'drum party-hat balloons bugle-call three-friends',
  132: 'eye-target boomerang backward-time spectacles moon two-shadows',
  133: 'linked-rings bee shut-rose cupcake hearts',
  134: 'cog screw vintage-robot toolbox oil-can',
  135: 'door ringing-bell key fist lion',
  136: 'paint-bucket rainbow-star flame snowflake-2 large-paint-brush',
  137: 'coffee-mug weight briefcase alarm-clock night-sleep',
  138: 'coinflip moon sun misdirection back-forth',
  139: 'salt-shaker chili-pepper handheld-fan cloud-ring papers',
  140: 'musical-notes sheep hole night-sleep double-quaver',
  141: 'snowflake-2 ice-cubes snowman crystal-growth winter-gloves',
  142: 'rooster sound-on alarm-clock sun coffee-mug',
  143: 'sun power-lightning flame feathered-wing snowflake-2',
  144: 'moon sun drop eclipse duality-mask',
  145: 'dragon-head ham-shank flame paw spiked-collar',
  201: 'sunglasses price-tag flame sunbeams light-bulb',
  202: 'three-friends pie-slice bubbles magnet hearts',
  203: 'power-lightning umbrella cow house windsock',
  204: 'alarm-clock pillow boot-kick coffee-mug power-lightning',
  205: 'snowflake-2 winter-gloves arrowhead ice-cubes polar-bear',
  206: 'snowman present carrot ice-bomb winter-hat',
  207: 'socks cheese-wedge fishbone mushroom-gills garlic',
  208: 'post-stamp envelope cycle shield mailbox',
  209: 'two-feathers flame kangaroo cycle round-star',
  210: 'knot circular-saw fast-forward-button spinning-top razor-blade',
  211: 'weight shamrock peaks flame bowling-strike',
  212: 'infinity hourglass frog polar-star battery-100',
  213: 'baby-face drum power-lightning raining door',
  214: 'hearts magnet honey-jar octopus chained-heart',
  215: 'key socks magnet eclipse vacuum-cleaner',
  216: 'cherish flower-pot water-drop pin heart-plus',
  217: 'weight sunglasses battery-pack flame rocket exploding-planet',
  218: 'eye-target domino-mask cat two-shadows moon',
  219: 'megaphone musical-notes human-ear speaker microphone',
  401: 'spectacles eye-target bullseye carrot magnifying-glass',
  501: 'coffee-cup park-bench house cycle hourglass',
  502: 'shield whistle white-tower coffee-mug cycle',
  601: 'traffic-cone power-lightning magnet sofa wooden-fence',
  701: 'flame cooking-glove butter rolling-bomb french-fries',
  801: 'chili-pepper water-drop flame hot-dog milk-carton',
  802: 'ticket feather big-egg steam-locomotive flame',
  1001: 'cooking-pot padlock weight sprout knife-fork',
  1401: 'moon pie-slice meat-cleaver cat candle-light',
  1801: 'ticket three-friends present party-hat rolling-dices',
  2401: 'hearts flower-emblem lips caterpillar honeypot',
  2501: 'two-coins winter-gloves queen-crown goose coinflip',
}

/**
 * Looks up one mark by its place in the skill's row of `evolutions`. Numbers count from 1: number
 * 3 of skill 101 reads index 2 of "peas bubbles flame …" and gives `flame`. The order of a row is
 * therefore its meaning. A name put in the middle shifts the marks of all evolutions after it, so
 * a new one belongs at the end unless the numbers themselves move.
 */
export function evolutionMark(skill, number) {
  // The split is at single spaces, so a row has to stay on one line with exactly one space between
  // names; a double space would make an empty entry and shift the rest by one. The lists in `tags`
  // and `treasures` run over several lines and can't be split this way. For an unknown skill the
  // `?.` skips the whole chain, split and index included, and leaves `mark` undefined instead of
  // failing with a less telling error.
  const mark = evolutions[skill]?.split(' ')[number - 1]
  // One check catches an unknown skill, a number below 1, a number past the end of the row and an
  // empty entry. Skill 101 has seven marks, so number 8 reads index 7, finds nothing and stops
  // here. Throwing names the table to fill in, where returning undefined would let the gap surface
  // later, far from its cause.
  if (!mark) throw new Error(`Evolution ${number} of ${skill} has no mark in \`evolutions\` of art/items/drawers.mjs`)
  // Only the name goes back, without a look at whether the glyph set knows it. A misspelt name
  // passes here and fails when it reaches `glyphBody` in art/glyph-set.mjs, which throws for names
  // it doesn't have.
  return mark
}
