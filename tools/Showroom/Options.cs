using System.Globalization;
using Engine.Desktop;
using Korrin.Scenarios;

namespace Korrin.Showroom;

/// The options from the command line.
internal sealed record Options
{
    public const string Help = """
        Shows one thing of the game alone. In the window: drag to turn, wheel to come nearer, up and down change the figure,
        left and right the clip, space stops it, Q and E step through it.

          --figure Zidavo,Vezi      who; a name below assets/Cast
          --clip Run,Idle           what they do
          --picture FILE            draws a picture instead of opening a window: a row for each figure and clip
          --time 0.2                one moment of it; moments at equal distances when left out
          --frames 8                how many of them
          --columns 16              several rows side by side
          --view 90                 where they face: 0 away, 90 to the right, 180 to us
          --near head               a part of the body alone: head, chest, hands or feet
          --level 0,2,4             as seen from afar, column by column: 0 is the finest
          --size 1600x900
          --place PaperclipPlaza    all side by side in the city, seen from --distance metres
          --crowd 50                so many of them, near and far, moved by their animators
          --hour day                or dusk, night; also with --play, there 17.5 too
          --fly 106,-90,2/106,90,2  a camera on its way through the city: metres along the shore, away from it and up;
                                    --frames pictures, --gap metres and --time seconds apart, --from 90 to look aside
          --survey FILE             with --fly, from one corner to the other: what pictures cost every --gap metres, in eight directions,
                                    for the panel's "Show Picture Costs": assets/UI/Debug/PictureCosts.txt
          --course                  on the obstacle course: --frames pictures from second --time on, --gap seconds apart
          --fight Attack,Evade      pressing these buttons among enemies that stand and take it; pictures as on the course
          --hit Punch,LaunchUp      the first figure strikes the second: Punch, KnockBack, KnockDown, Stun, Burning, Cocoon …;
                                    --pause seconds between them, --from 90 to the victim's side, pictures as with --course
          --play "move 0 1; wait 2; press Jump"
                                    the game itself, played by a script, from --place on, which may be a thing to use, such as CourageTable,
                                    or BigWheel+3+0+-8, so far to its right, up and ahead, or 16,30,222:
                                    metres along the shore, up and away from it;
                                    steps: move 0 1 and turn 1 0 push the left and the right stick, press Jump 0.8, hold WebSwing,
                                    release WebSwing, look 300 0 0.5 moves the mouse, wait 2;
                                    --frames pictures from second --time on, --gap seconds apart; at the next place each with --place A/B/C;
                                    each picture's line ends with the enemies near the hero, which include things to strike, such as a
                                    Hydrant: health, what they are doing, and ! if they are after somebody
          --pace 10                 with --play and no --picture: plays so many seconds in a window and tells how quickly, and which
                                    pictures took longest
          --steady                  with --pace: the same pictures on every machine, to compare the work in them
          --share 0.5               with --pace, without a graphics card: the world is drawn with this share of the window's width and height
          --effort 10               with --play: plays so many seconds without a window and tells what updates cost, and a checksum of
                                    the world; with --steady nobody has a visible body, and the checksum is the same each time;
                                    with --pictures 15 as on a machine that draws 15 pictures a second
          --listen 20               with --play: writes down so many seconds of sound instead, --sound FILE, tells what is loud when, and
                                    judges the mix
          --moments 7               with --picture: --frames random moments of ordinary play: another hero, place, hour and action in each.
                                    The same number gives the same moments; 7,0,12 only the first and the thirteenth of them
          --talks Main/AllHands     with --picture: whether the camera shows the speakers in these missions, when the hero comes from
                                    --frames sides, also for another --hero; People: those who give jobs; all: everybody
          --seat                    with --picture: the game played turn by turn, each a line of the input (tools/seat). Besides the steps
                                    of --play: see takes a picture; errands 20 and fight 10 let the automatic player help for so long;
                                    go ThePen sets the hero down at another --place, face ThePen turns the camera to it, foes tells
                                    where all enemies are and what they are doing
          --data FILE               with --play: the saved game
          --hero Vezi               with --play: who plays; --mount Lampnewt under them, --friends Figg,MrProviso at their side
          --mission Catch           with --play: the story has come so far; --stage 2: and so many stages further
          --scuffle LuggageCheck    with --play: a fight in the streets that breaks out at once, at its own place; also a job or a favour,
                                    such as Jobs/Express+1: from its second stage on
          --peace                   with --play: whoever comes to fight goes home at once
          --shot 3,1.6,6/0,1.2,0/40 with --play: a picture without signs on it. Where the camera is, what it looks at, both measured from
                                    --place, and how wide it sees; several with ; between them take turns
          --stand 1,0,-3,90         with --shot: where the hero stands, measured from --place, and where he faces in degrees; with ; and a
                                    second place he gets there in the last second before the picture
          --pose WandThrust,0.3     with --shot: how he stands: a moment of a clip
          --wand Pointer            with --shot: what he holds
          --errands                 with --play: the hero goes wherever the mission wants, and fights whoever is there
          --stroll                  with --play: an evening off: from one --place to the next, on threads and on foot, with a while for
                                    each; the hours go by from --hour on
          --foes Clerk,Bailiff      with --play: who comes for the hero; they ignore the hero until the first step or skill. Zezizer+0+4.5+12
                                    stands so far to the right of the --place, up and ahead
          --loot CommonSuitcase,400 with --play: luggage that lies about, a chest with so much in it
          --skills Gadgets/SpoolTurret  with --play: what the hero has learnt besides
          --give 300,Ruvizuri       what the player is given at the beginning: cash, a hero, trust (Ruvizuri+20), a skill (Zidavo_ComeHere),
                                    a gadget (ThreadShot), an outfit (zidavo_rain_cape), a hat or wand (Hat_Green, Wand_Pointer),
                                    lines of the logbook (Lines+2000), a pet and its meals (Pet+Lampnewt+9)
          --solve CandleStairs      with --play: puzzles that are solved at the beginning
          --window UI/LoadingPopup  a window or a part of one instead of a figure, with --picture; with --play the game's own ones by the
                                    names of their models,
                                    such as Settings,Shop,Heroes/Skills, each in all --language en,ru
          --panel                   with --play: developers have their panel, and "press ShowCheats" opens it
          --study Page,Won          with --play: drafts of windows (Windows/Studies.cs), over the game, each in all --language en,ru
          --learnt                  with --play: the hero knows all there is to learn, and is full of energy
          --seen 3,2,1/0,1,12       with --play: a still camera and what it looks at: metres to the right of the hero, up, and ahead as one
                                    enters the --place; without the interface
          --lens 40                 with --seen: how much that camera sees, in degrees
          --hud                     all that shows in a fight, over the figures with --place
          --story talk              with --hud, instead of the fight: talk, news or revive; opening with --play: from the first cutscene on
          --effect hitEffect        effects on the first figure, in moments up to --time, 1 metre above the floor, or --distance metres;
                                    with --place: on the others, whom the first strikes with the trigger --clip
          --ink #FF6A55             the hero's colour in it
          --language ru
          --plain                   as on a computer without a graphics card
          --quality usual           lowest, low, usual, high or best, as pictures are by default
        """;

    /// Options for what is shown without the game. They do nothing while it is played.
    private static readonly string[] NotInPlay =
    [
        "--figure",
        "--clip",
        "--columns",
        "--view",
        "--near",
        "--level",
        "--distance",
        "--crowd",
        "--fly",
        "--survey",
        "--course",
        "--fight",
        "--hit",
        "--pause",
        "--from",
        "--hud",
        "--effect",
        "--ink",
    ];

    /// Options that do nothing without another one.
    private static readonly (string Name, string Needed)[] Needs =
    [
        ("--stand", "--shot"),
        ("--pose", "--shot"),
        ("--wand", "--shot"),
        ("--shot", "--play"),
    ];

    public IReadOnlyList<string> Figures { get; init; } = ["Zidavo"];
    public IReadOnlyList<string> Clips { get; init; } = ["Idle"];
    public string? Picture { get; init; }
    public float? Time { get; init; }
    public int Frames { get; init; } = 8;
    public int Columns { get; init; }
    public float View { get; init; } = 90;
    public string Near { get; init; } = "";
    public IReadOnlyList<int> Levels { get; init; } = [];
    public int Width { get; init; } = 1600;
    public int Height { get; init; } = 900;
    public GraphicsQuality? Quality { get; init; }
    public string Place { get; init; } = "";

    /// The seed for random moments, followed by the numbers of the wanted ones; all if there are none.
    public IReadOnlyList<int> Moments { get; init; } = [];

    /// The places of the tour. While a film is played, each picture is taken at the next place.
    public IReadOnlyList<string> Tour => Place.Split('/');
    public float Distance { get; init; } = 7;

    /// Metres from the floor up to the effects on a sheet.
    public float EffectHeight { get; init; } = 1;
    public int Crowd { get; init; }
    public string Hour { get; init; } = "day";

    /// The hour for the game's own clock; null leaves it unchanged.
    public float? Clock =>
        Hour switch
        {
            "day" => null,
            "dusk" => 19.2f,
            "night" => 22,
            var hour => Number(hour),
        };
    public Mood Mood =>
        Hour switch
        {
            "dusk" => Mood.Dusk,
            "night" => Mood.Dark,
            _ => Mood.Day,
        };
    public IReadOnlyList<Vector3> Way { get; init; } = [];

    /// The file for the measured costs of pictures.
    public string? Survey { get; init; }
    public bool IsOnCourse { get; init; }
    public bool IsHud { get; init; }
    public bool IsLearnt { get; init; }
    public string Story { get; init; } = "";
    public IReadOnlyList<string> Buttons { get; init; } = [];
    public float Gap { get; init; } = 0.25f;
    public IReadOnlyList<string> Hits { get; init; } = [];
    public float Pause { get; init; } = 0.4f;
    public float From { get; init; }

    public IReadOnlyList<string> Effects { get; init; } = [];
    public string Window { get; init; } = "";
    public string Study { get; init; } = "";
    public string Talks { get; init; } = "";
    public string? Play { get; init; }
    public float? Effort { get; init; }

    /// Pictures a second.
    public float Pictures { get; init; } = 60;
    public float? Pace { get; init; }
    public float? Share { get; init; }
    public bool IsSteady { get; init; }
    public bool IsSeated { get; init; }
    public string? Data { get; init; }
    public bool HasPanel { get; init; }
    public float? Listen { get; init; }
    public string? Sound { get; init; }
    public IReadOnlyList<string> Foes { get; init; } = [];
    public IReadOnlyList<string> Gifts { get; init; } = [];
    public IReadOnlyList<string> Loot { get; init; } = [];
    public IReadOnlyList<string> Solved { get; init; } = [];
    public string? Hero { get; init; }
    public string? Mission { get; init; }

    /// The stage at which the mission begins, from 0.
    public int Stage { get; init; }
    public string? Scuffle { get; init; }
    public IReadOnlyList<Vector3> Seen { get; init; } = [];
    public float Lens { get; init; } = 52;
    public bool IsPeace { get; init; }
    public IReadOnlyList<float[][]> Shots { get; init; } = [];
    public IReadOnlyList<float[]> Stands { get; init; } = [];
    public string Pose { get; init; } = "";
    public string Wand { get; init; } = "";
    public bool IsOnErrands { get; init; }
    public bool IsStrolling { get; init; }
    public string? Mount { get; init; }
    public IReadOnlyList<string> Friends { get; init; } = [];
    public IReadOnlyList<string> Skills { get; init; } = [];
    public Color? Ink { get; init; }
    public string? Language { get; init; }

    /// The situation at the start of the played game.
    public Situation Situation =>
        new()
        {
            Mission = Mission,
            Stage = Stage,
            Hero = Hero,
            IsLearnt = IsLearnt,
            IsTaught = Moments.Count > 0,
            At = Tour[0],
            Mount = Mount,
            Hour = Clock,
            Skills = Skills,
            Friends = Friends,
            Foes = Foes,
            Loot = Loot,
            Gifts = Gifts,
            Solved = Solved,
            Scuffle = Scuffle,
        };

    public string Assets { get; } = FindAssets();

    public static Options Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            if (With(options, args[i]) is { } more)
            {
                options = more;
                continue;
            }
            var value = i + 1 < args.Length ? args[i + 1] : throw new DesktopException($"{args[i]} needs a value.");
            options = args[i++] switch
            {
                "--figure" => options with { Figures = value.Split(',') },
                "--clip" => options with { Clips = value.Split(',') },
                "--picture" => options with { Picture = value },
                "--time" => options with { Time = Number(value) },
                "--frames" => options with { Frames = (int)Number(value) },
                "--columns" => options with { Columns = (int)Number(value) },
                "--view" => options with { View = Number(value) },
                "--near" => options with { Near = value },
                "--place" => options with { Place = value },
                "--distance" => options with { Distance = Number(value), EffectHeight = Number(value) },
                "--gap" => options with { Gap = Number(value) },
                "--hit" => options with { Hits = value.Split(',') },
                "--pause" => options with { Pause = Number(value) },
                "--from" => options with { From = Number(value) },
                "--crowd" => options with { Crowd = (int)Number(value) },
                "--quality" => options with
                {
                    Quality =
                        GraphicsQuality.Named(value)
                        ?? throw new DesktopException($"'{value}' is no quality: there are {string.Join(", ", GraphicsQuality.Names)}."),
                },
                "--survey" => options with { Survey = value },
                "--fly" => options with
                {
                    Way =
                    [
                        .. value
                            .Split('/')
                            .Select(point => point.Split(',').Select(Number).ToArray())
                            .Select(point => new Vector3(point[0], point[2], point[1])),
                    ],
                },
                "--seen" => options with
                {
                    Seen = [.. value.Split('/').Select(point => new Vector3([.. point.Split(',').Select(Number)]))],
                },
                "--lens" => options with { Lens = Number(value) },
                "--hour" => options with
                {
                    Hour =
                        value is "day" or "dusk" or "night" || float.TryParse(value, CultureInfo.InvariantCulture, out _)
                            ? value
                            : throw new DesktopException($"'{value}' is no hour: there are day, dusk, night and numbers such as 17.5."),
                },
                "--shot" => options with
                {
                    Shots =
                    [
                        .. value
                            .Split(';')
                            .Select(shot => shot.Split('/').Select(part => part.Split(',').Select(Number).ToArray()).ToArray()),
                    ],
                },
                "--stand" => options with { Stands = [.. value.Split(';').Select(place => place.Split(',').Select(Number).ToArray())] },
                "--pose" => options with { Pose = value },
                "--wand" => options with { Wand = value },
                "--fight" => options with { Buttons = value.Split(',') },
                "--story" => options with { Story = value },
                "--foes" => options with { Foes = value.Split(',') },
                "--loot" => options with { Loot = value.Split(',') },
                "--give" => options with { Gifts = value.Split(',') },
                "--solve" => options with { Solved = value.Split(',') },
                "--hero" => options with { Hero = value },
                "--scuffle" => options with { Scuffle = value },
                "--stage" => options with { Stage = (int)Number(value) },
                "--mission" => options with { Mission = value },
                "--mount" => options with { Mount = value },
                "--friends" => options with { Friends = value.Split(',') },
                "--skills" => options with { Skills = value.Split(',') },
                "--play" => options with { Play = value },
                "--moments" => options with { Moments = [.. value.Split(',').Select(number => (int)Number(number))], Play = "wait 1" },
                "--data" => options with { Data = value },
                "--listen" => options with { Listen = Number(value) },
                "--sound" => options with { Sound = value },
                "--pictures" => options with { Pictures = Number(value) },
                "--effort" => options with { Effort = Number(value) },
                "--pace" => options with { Pace = Number(value) },
                "--share" => options with { Share = Number(value) },
                "--window" => options with { Window = value },
                "--talks" => options with { Talks = value, Play = "wait 1" },
                "--study" => options with { Study = value },
                "--effect" => options with { Effects = value.Split(',') },
                "--ink" => options with { Ink = Color.Hex(value) },
                "--language" => options with { Language = value },
                "--level" => options with { Levels = [.. value.Split(',').Select(level => (int)Number(level))] },
                "--size" when value.Split('x') is [var width, var height] => options with
                {
                    Width = (int)Number(width),
                    Height = (int)Number(height),
                },
                var other => throw new DesktopException($"{other} {value} is unknown.\n{Help}"),
            };
        }
        Check(options, args);
        return options;
    }

    /// Refuses options that would be ignored.
    private static void Check(Options options, string[] args)
    {
        if (options.Play is not null && NotInPlay.FirstOrDefault(args.Contains) is { } idle)
            throw new DesktopException($"{idle} does not work with --play, --seat, --moments or --talks.");
        foreach (var (name, needed) in Needs)
            if (args.Contains(name) && !args.Contains(needed))
                throw new DesktopException($"{name} works only with {needed}.");
    }

    /// The options with a further one that has no value; null if the option needs a value.
    private static Options? With(Options options, string name) =>
        name switch
        {
            "--plain" => options with { Quality = GraphicsQuality.Lowest },
            "--peace" => options with { IsPeace = true },
            "--panel" => options with { HasPanel = true },
            "--steady" => options with { IsSteady = true },
            "--seat" => options with { IsSeated = true, Play = options.Play ?? "" },
            "--errands" => options with { IsOnErrands = true },
            "--stroll" => options with { IsStrolling = true },
            "--course" => options with { IsOnCourse = true },
            "--learnt" => options with { IsLearnt = true },
            "--hud" => options with { IsHud = true },
            _ => null,
        };

    public static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new DesktopException($"'{text}' is no number.");

    /// The project's own folder, whatever the working directory is.
    private static string FindAssets()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "assets", "Cast")))
                return Path.Combine(folder, "assets");
        throw new DesktopException("The showroom finds no folder 'assets' above itself.");
    }
}
