using BenchmarkDotNet.Attributes;

namespace Benchmarks;

/// One update of 150 people who run, fight and wave, each with 44 bones.
[MemoryDiagnoser]
public class AnimationBenchmark
{
    private const int People = 150;

    private EngineHost _host = null!;
    private Animator[] _animators = [];
    private Transform[][] _bones = [];

    [GlobalSetup]
    public void Setup()
    {
        _host = new(new() { IsVirtual = true });
        var skeleton = Human();
        var clips = new ClipSet
        {
            { "Walk", Clip(skeleton, 20) },
            { "Run", Clip(skeleton, 50) },
            { "Attack", Clip(skeleton, 90) },
            { "Wave", Clip(skeleton, 70) },
        };
        var graph = new AnimatorGraph
        {
            Layers =
            [
                new()
                {
                    Name = "Body",
                    States =
                    [
                        new()
                        {
                            Name = "Move",
                            BlendBy = ["Speed"],
                            Clips = [new("Walk"), new("Run", new(1, 0))],
                        },
                    ],
                },
                new() { Name = "Arms", Bones = [HumanBone.Chest] },
            ],
            Triggers = new Dictionary<string, IReadOnlyList<TriggerEntry>>
            {
                ["Attack"] = [new() { Seconds = 0.5f, Hits = [0.2f] }],
                ["Wave"] = [new() { Seconds = 1, Layer = "Arms" }],
            },
        };
        _animators = new Animator[People];
        _bones = new Transform[People][];
        for (var i = 0; i < People; i++)
        {
            var person = new SceneObject("Person");
            _bones[i] = skeleton.Build(person.Transform);
            _animators[i] = person.Add(
                new Animator
                {
                    Graph = graph,
                    Clips = clips,
                    Skeleton = skeleton,
                }
            );
            _animators[i].Set("Speed", 0.4f);
        }
        for (var i = 0; i < 60; i++)
            Update();
    }

    [GlobalCleanup]
    public void Cleanup() => _host.Dispose();

    /// Every body moves, and a third of them fire triggers now and then.
    [Benchmark]
    public void Update()
    {
        for (var i = Clock.Frame % 30; i < People; i += 30)
            _animators[i].Fire(i % 2 == 0 ? "Attack" : "Wave");
        _host.Update();
    }

    /// The same, but every bone is read, as when drawing or aiming.
    [Benchmark]
    public float UpdateAndRead()
    {
        Update();
        var sum = 0f;
        foreach (var bones in _bones)
        foreach (var bone in bones)
            sum += bone.Place.Position.Y;
        return sum;
    }

    private static Skeleton Human()
    {
        string[] trunk = ["Hips", "Spine", "Chest", "UpperChest", "Neck", "Head"];
        List<SkeletonBone> bones = [.. trunk.Select((name, i) => new SkeletonBone(name, i - 1, Place.At(new(0, i == 0 ? 1 : 0.12f, 0))))];
        foreach (var side in (string[])["Left", "Right"])
        {
            Limb(3, "Shoulder", "UpperArm", "LowerArm", "Hand");
            var hand = bones.Count - 1;
            foreach (var finger in (string[])["Thumb", "Index", "Middle", "Ring", "Little"])
                Limb(hand, finger + "1", finger + "2");
            Limb(0, "UpperLeg", "LowerLeg", "Foot", "Toes");

            void Limb(int parent, params string[] names)
            {
                foreach (var name in names)
                {
                    bones.Add(new(side + name, parent, Place.At(new(0, -0.25f, 0))));
                    parent = bones.Count - 1;
                }
            }
        }
        return new([.. bones]);
    }

    private static AnimationClip Clip(Skeleton skeleton, float degrees) =>
        new()
        {
            Length = 0.6f,
            Loops = true,
            Tracks =
            [
                .. skeleton.Bones.Select(bone => new ClipTrack
                {
                    Path = bone.Name,
                    Property = "Turn",
                    Curves = [Swing(degrees), Swing(degrees / 2), Swing(degrees / 4)],
                }),
            ],
        };

    private static Curve Swing(float degrees) =>
        new([.. Enumerable.Range(0, 9).Select(i => new CurveKey(i * 0.075f, MathF.Sin(i * MathF.Tau / 8) * degrees))]);
}
