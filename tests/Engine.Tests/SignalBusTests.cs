/*
 * Checks how a SignalBus delivers: Declare a type, Subscribe listeners to it, then Fire. Delivery
 * is synchronous, so the tests look at the results right after Fire. They also cover changes to
 * the listeners during a call, the way to a parent bus, and the warning for a signal that nobody
 * hears.
 */
namespace Engine.Tests;

public class SignalBusTests
{
    private interface ITold;

    private sealed record Told(int Number) : ITold;

    [Fact]
    public void Signals_arrive_inside_the_call_in_order_of_subscription()
    {
        var bus = new SignalBus();
        bus.Declare(typeof(Told));
        var heard = new List<string>();
        bus.Subscribe<Told>(told => heard.Add($"first {told.Number}"));
        bus.Subscribe<Told>(() => heard.Add("second"));
        bus.Fire(new Told(7));
        Assert.Equal(["first 7", "second"], heard);
    }

    [Fact]
    public void A_listener_that_is_removed_during_a_call_is_not_called_any_more()
    {
        var bus = new SignalBus();
        bus.Declare(typeof(Told));
        var calls = 0;
        void Second() => calls++;
        // Each mention of Second may make a new delegate, so the bus has to find listeners by
        // equality and not by reference. The removal happens while Fire is going through the
        // listeners.
        bus.Subscribe<Told>(_ => Assert.True(bus.Unsubscribe<Told>(Second)));
        bus.Subscribe<Told>(Second);
        bus.Fire(new Told(1));
        Assert.Equal(0, calls);
    }

    [Fact]
    public void What_a_bus_does_not_declare_goes_to_its_parent()
    {
        var parent = new SignalBus();
        parent.Declare(typeof(ITold));
        ITold? heard = null;
        parent.Subscribe<ITold>(told => heard = told);
        var bus = new SignalBus(parent);
        bus.FireAs(typeof(ITold), new Told(3));
        Assert.Equal(new Told(3), heard);
        // The parent declares ITold, not Told. Fire goes by the concrete type, which neither bus
        // knows, though Told implements ITold.
        Assert.Throws<InvalidOperationException>(() => bus.Fire(new Told(1)));
    }

    /// At the end of the game all objects are destroyed, and the listeners may be the first or the last.
    [Fact]
    public void Silence_is_told_while_the_engine_runs_and_not_when_it_ends()
    {
        using var engine = new TestEngine();
        var bus = new SignalBus();
        bus.Declare(typeof(Told), warnsWhenUnheard: true);
        // Parting fires when its object goes, which happens within Dispose and with no listener
        // left to hear it.
        new SceneObject("Clock").Add(new Parting(() => bus.Fire(new Told(2))));
        engine.Update();
        bus.Fire(new Told(1));
        Assert.Single(engine.Lines);
        // The using disposes the engine once more at the end, so a second Dispose has to do
        // nothing.
        engine.Dispose();
        Assert.Single(engine.Lines);
    }

    private sealed class Parting(Action word) : SceneComponent
    {
        protected override void OnGone() => word();
    }

    [Fact]
    public void The_same_listener_twice_is_an_error()
    {
        var bus = new SignalBus();
        bus.Declare(typeof(Told));
        void Listen(Told told) { }
        bus.Subscribe<Told>(Listen);
        Assert.Throws<InvalidOperationException>(() => bus.Subscribe<Told>(Listen));
    }
}
