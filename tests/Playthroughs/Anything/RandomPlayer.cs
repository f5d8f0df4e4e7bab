using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Anything;

/// A player who presses random buttons: roams, goes to marks and enemies, uses menus. The same seed plays the same game.
internal sealed class RandomPlayer(RunningGame game, int seed)
{
    private const int Second = 60;
    private const int DeedsKept = 40;

    /// The height of the bay's bottom, which is the lowest ground.
    private const float LowestPlace = -25;
    private const float FurthestPlace = 3000;

    /// If the stick is pushed for so many updates and the hero moves less than `FreeStep`, he is stuck. Menus, falls and scenes may take
    /// longer.
    private const int MostTries = 10 * Second;
    private const int MostWaiting = 60 * Second;
    private const float FreeStep = 3;

    private static readonly float[] Presses = [0.1f, 0.1f, 0.1f, 0.3f, 1, 3, 6];

    private readonly Random _dice = new(seed);
    private readonly Queue<string> _deeds = [];
    private readonly IPlayerProvider _player = game.Services.Get<IPlayerProvider>();
    private readonly IViewNavigationTrackingService _views = game.Services.Get<IViewNavigationTrackingService>();
    private readonly IPlayerInputActivator _hands = game.Services.Get<IPlayerInputActivator>();
    private readonly ICameraManager _cameras = game.Services.Get<ICameraManager>();
    private readonly IActiveEnemyProvider _enemies = game.Services.Get<IActiveEnemyProvider>();
    private readonly IPointsOfInterestStorage _marks = game.Services.Get<IPointsOfInterestStorage>();
    private readonly string[] _buttons = [.. Input.Map.Actions.Keys];
    private readonly List<UiControl> _widgets = [];
    private Func<Vector3?> _goal = () => null;
    private int _frame;
    private int _nextDeed;
    private int _nextGoal;

    private IUnit? Hero => _player.Unit;
    private Vector3 Place => Hero?.Body.Position ?? Vector3.Zero;
    private bool IsInMenu => !_views.IsCurrentViewBattleScreen || Clock.Scale == 0;

    /// Returns the first fault and how it came about, or null.
    public string? Play(float seconds)
    {
        for (var left = (int)(seconds * Second); left > 0; left--)
        {
            Act();
            Update();
            if (FindFault() is { } fault)
                return Tell(fault);
        }
        return Calm()
            ? FindFault() is { } late
                ? Tell(late)
                : null
            : Tell("The hero is stuck");
    }

    private void Update()
    {
        game.Update();
        _frame++;
    }

    private string? FindFault()
    {
        if (game.Errors.Count > 0)
            return string.Join('\n', game.Errors);
        var place = Place;
        return place.Y > LowestPlace && place.Length() < FurthestPlace ? null : "The hero has left the world";
    }

    private string Tell(string fault) =>
        $"""
            {fault}
            Seed {seed}, second {_frame / (float)Second:0.0}, at {Place:0.0}, {_views.CurrentViewName}, time x{Clock.Scale}
            {Hero?.Stats.Preset.Id} in {Hero?.Movement.CurrentMoveTactic}, {Hero?.CombatManager.ActiveSkills?.RunningSkill?.TypeName
                ?? "no skill"}, {Hero?.State.Attributes}
            active {Hero?.IsActive}, can move {Hero?.CanMove}, led by others {Hero?.State.DisableMovementInput}, hands free {_hands.IsActivePlayerInput}, wants {Hero?.State.StickDirection}, goes {Hero?.Body.Velocity:0.0}
            {string.Join("; ", _deeds)}
            """;

    private void Act()
    {
        if (_frame >= _nextGoal)
        {
            _nextGoal = _frame + _dice.Next(5, 30) * Second;
            _goal = _dice.Next(4) switch
            {
                0 => () => _enemies.AliveEnemies.MinBy(enemy => Vector3.DistanceSquared(enemy.Body.Position, Place))?.Body.Position,
                1 => () => _marks.GetAll().OfType<MissionPointOfInterest>().LastOrDefault()?.PositionProvider.Position,
                _ => () => null,
            };
        }
        if (_frame < _nextDeed)
            return;
        _nextDeed = _frame + _dice.Next(3, 40);
        if (IsInMenu && _dice.Next(3) > 0)
            UseMenu();
        else if (_dice.Next(3) == 0)
            Steer();
        else if (_dice.Next(5) == 0)
            Look();
        else
            PressAnything();
    }

    private void PressAnything()
    {
        var button = _buttons[_dice.Next(_buttons.Length)];
        var seconds = Presses[_dice.Next(Presses.Length)];
        game.Player.Press(button, seconds);
        Note($"{button} {seconds}");
    }

    private void Look() => game.Player.Look(new(_dice.Next(-900, 900), _dice.Next(-200, 200)), _dice.NextSingle());

    private void Steer()
    {
        if (_goal() is { } goal && _cameras.PlayerCamera is { } camera)
        {
            var way = (goal - Place).Flat.Normalized;
            var ahead = camera.Forward;
            game.Player.Move(new(way.X * ahead.Y - way.Z * ahead.X, way.X * ahead.X + way.Z * ahead.Y));
            return;
        }
        game.Player.Move(_dice.Next(8) == 0 ? Vector2.Zero : AnyWay());
    }

    /// A random direction, usually ahead.
    private Vector2 AnyWay()
    {
        var (sin, cos) = MathF.SinCos((_dice.NextSingle() - _dice.NextSingle()) * MathF.PI);
        return new(sin, cos);
    }

    private void UseMenu()
    {
        _widgets.Clear();
        Scenes.FindAll(_widgets);
        _widgets.RemoveAll(widget => !widget.CanBeUsed || widget.Find<UiBox>() is null);
        if (_widgets.Count == 0 || _dice.Next(6) == 0)
        {
            game.Player.Press(Key.Escape);
            Note("Escape");
            return;
        }
        var chosen = _widgets[_dice.Next(_widgets.Count)];
        game.Player.Point(chosen.Get<UiBox>().ScreenArea.Center);
        game.Player.Press(Key.MouseLeft);
        Note($"click {chosen.SceneObject.Name}");
    }

    /// Releases all buttons, leaves the menus and walks a few steps. Returns false if the hero is stuck.
    private bool Calm()
    {
        game.Player.ReleaseAll();
        game.Player.Move(Vector2.Zero);
        var start = Place;
        var tries = 0;
        for (var i = 0; i < MostWaiting && tries < MostTries; i++)
        {
            if (IsInMenu || Hero is not { IsActive: true })
            {
                if (i % Second == 0)
                    game.Player.Press(Key.Escape);
                else if (i % Second == Second / 2 && IsInMenu)
                    UseMenu();
                start = Place;
                tries = 0;
            }
            else
            {
                tries++;
                if (i % (2 * Second) == 0)
                    game.Player.Move(AnyWay());
                if (i % (5 * Second) == 0)
                    game.Player.Press("Jump");
                if (Vector3.Distance(start.Flat, Place.Flat) > FreeStep)
                    return true;
            }
            Update();
        }
        return false;
    }

    private void Note(string deed)
    {
        _deeds.Enqueue($"{_frame / (float)Second:0.0} {deed}");
        if (_deeds.Count > DeedsKept)
            _deeds.Dequeue();
    }
}
