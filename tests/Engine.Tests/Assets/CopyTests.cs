/*
 * Checks what Copy makes of a SceneObject template: which references move over to the copy, which
 * stay shared, and when Construct and OnCreated run. Bag holds one property for each kind of value
 * to be copied, while Weapon and Lamp record or check what they meet on being created. The engine
 * host must exist while the tests run; its log receives the faults and its updates drive the
 * timeline.
 */
namespace Engine.Tests.Assets;

public sealed class CopyTests : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true });

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// References to parts of the template are turned to the matching parts of the copy, also
    /// inside lists and structs. Those to objects outside, to assets and to plain objects such as
    /// Service stay as they are.
    /// </summary>
    [Fact]
    public void What_points_into_the_template_points_into_the_copy()
    {
        var template = SceneObject.Template("Unit");
        var outside = new SceneObject("Outside");
        var potion = new Potion { Title = "A" };
        var hand = SceneObject.Template("Hand", template.Transform);
        var sound = new DoorSound { Volume = 2 };
        var bag = template.Add(
            new Bag
            {
                Hand = hand.Transform,
                Places = [hand.Transform, outside.Transform],
                Potion = potion,
                Sounds = { ["one"] = sound },
                Sound = sound,
                Slot = new(hand.Transform, 2),
                Handler = new Service(3),
            }
        );
        bag.Count.Value = 5;

        var copy = bag.Copy();
        var copiedHand = copy.Transform.FindChild("Hand")!;
        Assert.NotSame(hand.Transform, copiedHand);
        Assert.Equal((copiedHand, copiedHand, 2), (copy.Hand, copy.Slot.At, copy.Slot.Size));
        Assert.Equal([copiedHand, outside.Transform], copy.Places);
        Assert.Same(potion, copy.Potion);
        Assert.Same(bag.Handler, copy.Handler);
        Assert.Equal(5, copy.Count.Value);
        // Count has no setter, yet the copy has a property object of its own with the same value.
        // A shared one would let a copy change its template.
        Assert.NotSame(bag.Count, copy.Count);
        Assert.Equal(sound, copy.Sound);
        Assert.NotSame(sound, copy.Sound);
        // The sound was one object in two places, and so is its copy: copied once, not once for
        // each place.
        Assert.Same(copy.Sound, copy.Sounds["one"]);
        copy.Places.Clear();
        Assert.Equal(2, bag.Places.Count);
    }

    [Fact]
    public void A_copy_knows_its_parents_when_it_is_injected_and_wakes_in_its_place()
    {
        var services = new Container();
        services.Bind(new Service(7));
        var unit = new SceneObject("Unit");
        unit.Add(new Bag());
        unit.Transform.Position = new(5, 0, 0);
        var template = SceneObject.Template("Weapon");
        template.Add(new Weapon());

        // The place is given in the world: (6, 1, 0) under a parent at (5, 0, 0) is (1, 1, 0)
        // locally. The 0 in the first entry shows that Construct can already look up its parents
        // while the parent does not yet count the copy as a child.
        var weapon = template.Copy(Place.At(new(6, 1, 0)), unit.Transform, services).Get<Weapon>();
        Assert.Equal(["Construct 7 Unit 0", "OnCreated (1, 1, 0)"], weapon.Story);

        // An inactive copy is still injected at once, hence the single entry, but OnCreated waits
        // until it is activated.
        template.IsActive = false;
        weapon = template.Copy(unit.Transform, services).Get<Weapon>();
        Assert.Single(weapon.Story);
        weapon.SceneObject.IsActive = true;
        Assert.Equal(2, weapon.Story.Count);
    }

    [Fact]
    public void A_copy_without_the_services_it_needs_says_so()
    {
        var told = "";
        _engine.Log.Written += line => told += line.Message;
        var services = new Container();
        services.Bind(new Service(7));
        var template = SceneObject.Template("Lamp");
        template.Add(new Lamp());
        template.Copy(services: services);
        Assert.Empty(told);
        // Without a container _service stays null and OnCreated fails. Copy does not throw; the
        // log names the cause.
        template.Copy();
        Assert.Contains("No container has injected this component", told);
    }

    /// <summary>
    /// "Gate.Open" is a name in the document and has to be resolved within each copy, or the door
    /// of the template would open instead.
    /// </summary>
    [Fact]
    public void A_timeline_written_in_a_template_calls_the_parts_of_each_copy()
    {
        var template = DocumentTests
            .Store(
                (
                    "hall",
                    """
                    {
                      "components": [{ "$type": "TimelinePlayer", "timeline": { "tracks": [{ "$type": "ActionTrack", "clips": [{ "start": 0.1, "actions": "Gate.Open" }] }] } }],
                      "children": [{ "name": "Gate", "components": [{ "$type": "Door" }] }]
                    }
                    """
                )
            )
            .Load<SceneObject>("hall");
        var hall = template.Copy();
        hall.Get<TimelinePlayer>().Play();
        // 20 updates go well past the action's start at 0.1 seconds.
        for (var i = 0; i < 20; i++)
            _engine.Update();
        Assert.Equal((1, 0), (hall.Get<Door>(In.Children).Opened, template.Get<Door>(In.Children).Opened));
    }

    public sealed class Service(int number)
    {
        public int Number => number;
    }

    public readonly record struct Slot(Transform? At, int Size);

    public sealed class Bag : SceneComponent
    {
        public Transform? Hand { get; init; }
        public List<Transform> Places { get; init; } = [];
        public Dictionary<string, DoorSound> Sounds { get; init; } = [];
        public DoorSound? Sound { get; init; }
        public Potion? Potion { get; init; }
        public Slot Slot { get; init; }
        public object? Handler { get; init; }
        public R3.ReactiveProperty<int> Count { get; } = new();
    }

    public sealed class Lamp : SceneComponent
    {
        private Service _service = null!;

        public void Construct(Service service) => _service = service;

        protected override void OnCreated() => Assert.Equal(7, _service.Number);
    }

    public sealed class Weapon : SceneComponent
    {
        private readonly List<string> _story = [];
        public IReadOnlyList<string> Story => _story;

        public void Construct(Service service) =>
            _story.Add($"Construct {service.Number} {Get<Bag>(In.Parents).SceneObject.Name} {Get<Bag>(In.Parents).Transform.ChildCount}");

        /// <summary>
        /// The brackets are exchanged so that the expected text reads like a tuple.
        /// </summary>
        protected override void OnCreated() =>
            _story.Add($"OnCreated {Transform.LocalPosition.ToString().Replace("<", "(").Replace(">", ")")}");
    }
}
