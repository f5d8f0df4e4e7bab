/*
 * Checks how a Container resolves bindings, passes them to constructors and Construct methods, and
 * runs the services it holds. A child container looks in itself first and then in its parent. The
 * small services at the end write each step of their life into Told, and Taken hands these lines
 * over, so the tests can compare the exact order of events.
 */
using Engine.Injection;

namespace Engine.Tests;

public sealed class ContainerTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly Container _services = new();
    /// <summary>
    /// Static because the services are made by the container and have no other way to reach the
    /// test. The constructor clears it, since disposing the container can add lines after a test
    /// has ended.
    /// </summary>
    private static readonly List<string> Told = [];

    public ContainerTests() => Told.Clear();

    public void Dispose()
    {
        _services.Dispose();
        _engine.Dispose();
    }

    private interface ISword;

    private sealed class Sword : ISword;

    private sealed class Axe : ISword;

    private sealed record Knight(ISword Sword, Container Maker);

    private sealed record Army(IReadOnlyList<ISword> Swords, string Name, int Size = 3);

    private sealed record Guard([Named("spare")] ISword Sword);

    private sealed record Egg(Hen Hen);

    private sealed record Hen(Egg Egg);

    [Fact]
    public void One_object_stands_under_its_class_and_interfaces_in_any_order_of_binding()
    {
        _services.Bind<Knight>();
        _services.Bind<Sword>();
        // Knight is a record and compares by value, so these tests use Same and NotSame to ask for
        // the very same object.
        Assert.Same(_services.Get<Sword>(), _services.Get<Knight>().Sword);
        Assert.Same(_services.Get<ISword>(), _services.Get<Knight>().Sword);
    }

    [Fact]
    public void The_nearest_binding_wins_and_its_container_makes_the_shared_object()
    {
        using var unit = _services.CreateChild();
        _services.Bind<Knight>();
        _services.Bind<Sword>();
        unit.Bind<Axe>();
        Assert.IsType<Axe>(unit.Get<ISword>());
        // The unit's own Axe does not reach this Knight: it is bound in the parent, so the parent
        // makes it and fills it from its own bindings. Once the unit binds Knight itself, the Axe
        // is used.
        Assert.IsType<Sword>(unit.Get<Knight>().Sword);
        Assert.Same(_services, unit.Get<Knight>().Maker);

        unit.Bind<Knight>().EachTime();
        Assert.IsType<Axe>(unit.Get<Knight>().Sword);
        Assert.NotSame(unit.Get<Knight>(), unit.Get<Knight>());
    }

    [Fact]
    public void Parameters_take_extras_lists_ids_and_defaults()
    {
        using var unit = _services.CreateChild();
        _services.Bind<Sword>();
        unit.Bind<Axe>();
        unit.Bind<Axe>().Under<ISword>().Named("spare");
        var army = unit.Make<Army>("north");
        // The list takes the parent's binding before the child's and leaves out the named spare.
        // "north" fills the string parameter, and Size keeps its default of 3.
        Assert.Equal([typeof(Sword), typeof(Axe)], army.Swords.Select(sword => sword.GetType()));
        Assert.Equal(("north", 3), (army.Name, army.Size));
        Assert.NotSame(unit.Get<Axe>(), unit.Make<Guard>().Sword);
    }

    [Fact]
    public void What_is_wrong_is_told_with_who_asked()
    {
        _services.Bind<Knight>();
        Assert.Equal(
            "ISword is not bound, asked for by Knight.",
            Assert.Throws<InvalidOperationException>(() => _services.Get<Knight>()).Message
        );
        _services.Bind<Sword>();
        _services.Bind<Axe>();
        Assert.Equal(
            "ISword is bound as Sword and as Axe, asked for by Knight.",
            Assert.Throws<InvalidOperationException>(() => _services.Get<Knight>()).Message
        );
        _services.Bind<Hen>();
        _services.Bind<Egg>();
        // The chain reads from the inside out: Hen was asked for first, it needs Egg, and Egg
        // needs Hen again.
        Assert.Equal(
            "Hen needs itself, asked for by Egg, asked for by Hen.",
            Assert.Throws<InvalidOperationException>(() => _services.Get<Hen>()).Message
        );
    }

    [Fact]
    public void Services_start_in_order_of_binding_tick_and_are_disposed_from_the_last()
    {
        _services.Bind<Second>();
        _services.Bind<First>().AtStart();
        _services.Bind<Sword>().AtStart();
        _services.Start();
        // Second is bound first but takes First in its constructor, so First is made before it.
        // Initialising comes only after both are made, and follows the order of binding.
        Assert.Equal(["First made", "Second made", "Second initialised", "First initialised"], Taken());

        _engine.Update();
        Assert.Equal(["Second ticked", "First late"], Taken());

        _services.Dispose();
        _engine.Update();
        // Second goes first, so the First it was built with still stands while it is disposed. The
        // update after Dispose adds no ticks.
        Assert.Equal(["Second disposed", "First disposed"], Taken());
    }

    [Fact]
    public void A_second_name_for_a_service_neither_ticks_nor_disposes_it_again()
    {
        _services.Bind<First>();
        _services.Bind<Second>();
        var unit = _services.CreateChild();
        // The unit only hands on the parent's object, so the parent alone ticks it, and disposing
        // the unit must leave it alive.
        unit.Bind<ITick>().From(services => services.Get<Second>());
        _services.Start();
        unit.Start();
        Taken();
        _engine.Update();
        Assert.Equal(["Second ticked", "First late"], Taken());
        unit.Dispose();
        Assert.Empty(Told);
    }

    [Fact]
    public void Construct_runs_base_first_and_finds_the_unit_above()
    {
        _services.Bind<Sword>();
        var template = SceneObject.Template("unit");
        template.Add(new Body());
        SceneObject.Template("hand", template.Transform).Add(new Hand());

        var unit = template.Copy(services: _services);

        // Adding components to the template tells nothing; only the copy is constructed. Hand
        // looks up its Body here, so the copy's parents must already be in place.
        Assert.Equal(["Limb", "Hand of unit"], Taken());
        Assert.NotSame(template.Get<Hand>(In.Children), unit.Get<Hand>(In.Children));
    }

    private static string[] Taken()
    {
        // Copies the lines before clearing, so each call returns only what was told since the
        // last.
        string[] taken = [.. Told];
        Told.Clear();
        return taken;
    }

    private sealed class First : IInitialize, ILateTick, IDisposable
    {
        public First() => Told.Add("First made");

        public void Initialize() => Told.Add("First initialised");

        public void LateTick() => Told.Add("First late");

        public void Dispose() => Told.Add("First disposed");
    }

    private sealed class Second : IInitialize, ITick, IDisposable
    {
        public Second(First first) => Told.Add("Second made");

        public void Initialize() => Told.Add("Second initialised");

        public void Tick() => Told.Add("Second ticked");

        public void Dispose() => Told.Add("Second disposed");
    }

    private sealed class Body : SceneComponent;

    private abstract class Limb : SceneComponent
    {
        public void Construct() => Told.Add("Limb");
    }

    private sealed class Hand : Limb
    {
        public void Construct(ISword sword) => Told.Add($"Hand of {Get<Body>(In.Parents).SceneObject.Name}");
    }
}
