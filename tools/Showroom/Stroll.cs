using Korrin.ProvingGround;
using Korrin.Scenarios;

namespace Korrin.Showroom;

/// Free play: from place to place, on threads over long distances and on foot over short ones, with some time at each. Uses the things
/// there.
internal sealed class Stroll(ScriptedInput player, IReadOnlyList<string> tour)
{
    private const float Near = 40; // metres within which the hero walks instead of flying
    private const float There = 3; // metres within which a place counts as reached
    private const float Storey = 3.5f; // metres of height from which he flies
    private const float Stay = 9; // seconds of a visit
    private const float LongestWay = 60; // seconds after which the next place is chosen
    private const float Resolve = 0.6f; // seconds between two decisions

    /// Pixels of the mouse in each frame, for each degree between the camera's direction and the wanted one.
    private const float Glance = 0.6f;
    private const string Swing = "WebSwing";

    private readonly Errands _errands = new(player);
    private int _next;
    private double _since = double.MinValue;
    private double _leaves;
    private double _decides;
    private Vector3 _way;
    private bool _isThere;
    private bool _isHeld;

    public void Update()
    {
        var services = Scenes.Services;
        _errands.Attend(services);
        if (
            services.Get<IPlayerProvider>().Unit is not { IsActive: true } hero
            || !services.Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen
        )
        {
            Hold(false);
            return;
        }
        if (hero.State is { IsOnGround: true, InBattle.CurrentValue: true } && _errands.Fight(services, hero))
            return;
        if (_since == double.MinValue)
            _since = Clock.Now;
        var goal = Situation.Spot(tour[_next % tour.Count]);
        if (_isThere)
            LookAround(services);
        else if (Vector3.Distance(hero.Body.Position, goal) < There)
            Arrive();
        else if (Clock.Now - _since > LongestWay)
        {
            Console.WriteLine(
                $"No way was found to {tour[_next % tour.Count]} from {hero.Body.Position:0.0}, {hero.Movement.CurrentMoveTactic}"
            );
            hero.Body.Transform.Position = goal + Vector3.Up;
            _since = Clock.Now;
        }
        else if ((goal - hero.Body.Position).Flat.Length() > Near || MathF.Abs(goal.Y - hero.Body.Position.Y) > Storey)
            Fly(hero, goal);
        else
            Walk(hero, goal);
    }

    private void Arrive()
    {
        Console.WriteLine($"{tour[_next % tour.Count]} after {Clock.Now - _since:0} s");
        _isThere = true;
        _leaves = Clock.Now + Stay;
        player.Move(Vector2.Zero);
        Hold(false);
    }

    private void LookAround(Container services)
    {
        player.Look(new(MathF.Sin((float)(_leaves - Clock.Now) * 0.7f) * 3, 0));
        if (Clock.Frame % 150 == 0 && services.Get<IInteractableButtonsService>().ActiveButtons.Count > 0)
            player.Press("Interaction");
        if (Clock.Now < _leaves)
            return;
        _isThere = false;
        _since = Clock.Now;
        _next++;
    }

    private void Fly(IUnit hero, Vector3 goal)
    {
        var sense = new ThreadSense(hero);
        // The hero decides only now and then. With a new decision in every frame he would run on the spot.
        if (Clock.Now >= _decides)
        {
            _way = sense.FreeWay((goal - hero.Body.Position).Flat.Normalized);
            _decides = Clock.Now + Resolve;
        }
        Face(_way);
        _errands.Push(_way);
        Hold(sense.WantsThread(_isHeld));
    }

    private void Walk(IUnit hero, Vector3 goal)
    {
        Hold(false);
        Face((goal - hero.Body.Position).Flat.Normalized);
        _errands.Steer(hero.Body.Position, goal);
    }

    private void Face(Vector3 way) => Face(player, way);

    /// Turns the camera towards a direction, a little in each frame.
    public static void Face(ScriptedInput player, Vector3 way)
    {
        var ahead = Scenes.Services.Get<ICameraManager>().PlayerCamera!.Forward;
        player.Look(new(MathF.IEEERemainder(way.Heading - new Vector3(ahead.X, 0, ahead.Y).Heading, 360) * Glance, 0));
    }

    private void Hold(bool holds)
    {
        if (holds && !_isHeld)
            player.Hold(Swing);
        else if (_isHeld && !holds)
            player.Release(Swing);
        _isHeld = holds;
    }
}
