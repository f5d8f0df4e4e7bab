using Korrin.Missions;
using Korrin.ProvingGround;
using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI.ViewMediators;

namespace Korrin.Playthroughs.Missions;

/// Plays the hero with only stick and buttons: runs to places, talks to people, fights enemies nearby.
internal sealed class Courier(RunningGame game)
{
    private const float Second = 60;

    /// Pixels of the mouse for each degree.
    private const float Glance = 8;

    /// Metres from a mark within which a wall may be between the mark and a hero below it.
    private const float Pier = 15;

    /// Metres by which enemies who call others count as nearer than those who were called.
    private const float CallersFirst = 12;

    private readonly ICameraManager _cameras = game.Services.Get<ICameraManager>();
    private readonly IPlayerProvider _player = game.Services.Get<IPlayerProvider>();
    private readonly IActiveEnemyProvider _enemies = game.Services.Get<IActiveEnemyProvider>();
    private readonly IViewNavigationTrackingService _views = game.Services.Get<IViewNavigationTrackingService>();
    private readonly Route _route = new();
    private readonly QuickHands _hands = new(game.Player);
    private readonly Reflexes _reflexes = new(game, seed: 1, attentive: 0.6f, changesHero: true);
    private Vector3 _before;
    private Vector3 _dry;
    private int _aside;
    private int _presses;
    private bool _isOnThread;

    private string Marks =>
        string.Join(
            ", ",
            game.Services.Get<IPointsOfInterestStorage>()
                .GetAll()
                .OfType<MissionPointOfInterest>()
                .Select(mark => $"{mark.IndicatorType} {mark.PositionProvider.Position:0}")
        );

    /// Metres. Enemies farther away don't belong to this fight.
    private const float Earshot = 90;

    internal static bool IsOfTheStreet(IUnit enemy) =>
        enemy.HasAttribute(UnitAttributesUtility.Lootbox) || enemy.Stats.Preset.Id.ToString() is "Hydrant";

    private string Foes =>
        string.Join(
            ", ",
            _enemies
                .AliveEnemies.Where(foe => Vector3.Distance(foe.Body.Position, Position) < Earshot)
                .Select(foe => $"{foe.Stats.Preset.Id} {foe.State.HealthNormalized:0.0} at {foe.Body.Position:0}")
        );
    public static bool HasKnot => KnotView is not null;
    private static ShapeTraceView? KnotView => Scenes.Find<ShapeTraceView>() is { SceneObject.IsActiveInScene: true } view ? view : null;

    /// Whether all heroes have learnt everything, as late in the story, and use it in fights.
    public bool IsLearnt
    {
        get;
        init
        {
            if (!(field = value))
                return;
            foreach (var member in game.Services.Get<IHeroesSquadService>().Members)
                game.Services.Get<ICheatService>().UnlockAllCharacterSkills(member.CharacterId);
        }
    }
    public bool IsFlying => _player.Unit?.HasAttribute(UnitAttributesUtility.FloatInAir) == true;
    public Vector3 Position => _player.Unit!.Body.Position;

    /// The place of the mark to which the game leads the player.
    public Vector3? FindMark(IndicatorType type) =>
        game
            .Services.Get<IPointsOfInterestStorage>()
            .GetAll()
            .OfType<MissionPointOfInterest>()
            .LastOrDefault(point => point.IndicatorType == type)
            ?.PositionProvider.Position;

    private string Hero =>
        _player.Unit?.GetInfo() is not { } hero
            ? ""
            : $"The hero is {string.Join(' ', hero.Attributes)}, does {string.Join(' ', hero.ActiveSkills.Where(skill => skill.Status == nameof(SkillStatus.Running)).Select(skill => skill.Key))}"
                + $" and feels {string.Join(' ', hero.ActiveReactions.Select(reaction => reaction.Type))}.";

    private string Enemies =>
        string.Join(", ", _enemies.AliveEnemies.Select(enemy => $"{enemy.Body.Transform.SceneObject.Name} {enemy.Body.Position:0.0}"));

    public void FollowMark(IndicatorType type, float within)
    {
        WaitFor($"A mark for {type}", () => FindMark(type) is not null);
        var mark = FindMark(type)!.Value;
        var isStuckFrom = Clock.Now + 60;
        WaitFor(
            $"Follow the mark to {mark:0.0}",
            () => Vector3.Distance(Position.Flat, mark.Flat) < within || FindMark(type) is null || Clock.Now > isStuckFrom && IsBelow(mark),
            120,
            () => Steer(mark)
        );
        if (FindMark(type) is not null && IsBelow(mark))
            Appear(mark); // stands under it, or on the sand beside its pier, where a player jumps: the stairs are at the sides
    }

    private bool IsBelow(Vector3 mark) =>
        mark.Y > Position.Y + 3 && Vector3.Distance(Position.Flat, mark.Flat) < Pier && _player.Unit!.State.IsOnGround;

    /// Moves the hero to a place at once.
    public void Appear(Vector3 place)
    {
        _player.Unit!.CombatManager.InterruptAll(); // a leap at somebody would end where it was to end
        _player.Unit.Body.Transform.Position = place + Vector3.Up;
        _dry = place;
        game.Update(30);
    }

    /// Runs the game until the condition holds, or fails.
    public void WaitFor(string what, Func<bool> isDone, float atMost = 30, Action? meanwhile = null)
    {
        for (var frame = 0; !isDone(); frame++)
        {
            if (frame > atMost * Second)
                Assert.Fail(
                    $"{what}: not within {atMost} seconds. The hero is at {Position:0.0}. Marks: {Marks}. Foes: {Foes}. View: {_views.CurrentViewName}. {Hero} {string.Join('\n', game.Errors)}"
                );
            if (frame % 30 == 29 && !_views.IsCurrentViewBattleScreen)
                SayThanks();
            _hands.Update();
            meanwhile?.Invoke();
            game.Update();
        }
        game.Player.Move(Vector2.Zero);
    }

    public void RunTo(Vector3 place, float within, float atMost = 120) =>
        WaitFor($"Run to {place:0.0}", () => Vector3.Distance(Position.Flat, place.Flat) < within, atMost, () => Steer(place));

    public void SkipCutscene()
    {
        var cutscenes = game.Services.Get<ICutsceneManager>();
        WaitFor("A cutscene", () => cutscenes.IsPlaying, 5);
        WaitFor(
            "The cutscene is skipped",
            () => !cutscenes.IsPlaying && _player.Unit!.IsActive,
            4,
            () =>
            {
                if (Clock.Frame % 30 == 0)
                    game.Player.Press("Interaction");
            }
        );
    }

    public void TalkTo(string questGiver)
    {
        RunTo(game.Services.Get<IQuestGiverProvider>().Get(new(questGiver)).Transform.Position, 1.8f);
        Use();
    }

    public void TakeReward()
    {
        var views = game.Services.Get<IViewNavigationTrackingService>();
        WaitFor("A reward", () => !views.IsCurrentViewBattleScreen, 10);
        WaitFor("The reward is taken", () => views.IsCurrentViewBattleScreen, 10);
    }

    /// Closes the window of a reward. Buttons that lead on to the hero's equipment are ignored, as is a painting that was hit in a fight.
    private void SayThanks()
    {
        // Things on a counter are taken with a key of their own.
        if (_views.CurrentViewName == nameof(SimpleShopPopupViewMediator))
            game.Player.Press(Key.Enter);
        // Continues the conversation, or moves to the answers and chooses one.
        else if (_views.CurrentViewName == nameof(ConversationScreenViewMediator))
            game.Player.Press(++_presses % 2 == 0 ? Key.Enter : Key.Right);
        else
            game.Player.Press(
                _views.CurrentViewName
                    is nameof(HeroesScreenViewMediator)
                        or nameof(HyperCasualGraffitiViewMediator)
                        or nameof(BattlePassViewMediator)
                    ? "OpenSettings"
                    : "Interaction"
            );
    }

    /// Answers the houses' questions. The first picture always belongs to the kettle.
    public void AnswerHouses()
    {
        var quiz = game.Services.Get<IWindowModelsFactory>().Build<HouseTestScreenViewModel>(asSingle: true);
        WaitFor("The houses ask", () => quiz.ScreenState.Value == HouseTestScreenState.Question);
        for (var i = 0; i < 5; i++)
            quiz.Answers.Value[0].OnClick!();
        quiz.ConfirmAction.Execute();
    }

    public void Solve(string puzzle)
    {
        Assert.True(game.Services.Get<IWorldPuzzleProvider>().TryGet(new(puzzle), out var found), puzzle);
        ((IForceCompletableWorldPuzzleController)found!).ForceComplete();
    }

    /// Waits until the mark is at this place, and moves there at once.
    public void ComeToMark(string place)
    {
        var there = Places.Get(new(place)).Position;
        WaitFor($"A mark at {place}", () => FindMark(IndicatorType.ReachPoint) is { } mark && Vector3.Distance(mark, there) < 5, 60);
        Appear(there);
    }

    /// Moves to the place of the delivery at once, with the parcel.
    public void ComeToDelivery()
    {
        WaitFor("Somebody waits for it", () => FindMark(IndicatorType.Delivery) is not null);
        Appear(FindMark(IndicatorType.Delivery)!.Value + Vector3.Forward * 6);
        FollowMark(IndicatorType.Delivery, 2.5f);
    }

    /// The nearest guide who leads to a place.
    public Transform FindGuide() =>
        Scenes.FindAll<FollowObjectController>().MinBy(guide => Vector3.Distance(guide.Transform.Position, Position))!.Transform;

    public void Follow(Transform guide)
    {
        if (guide.IsAlive && Vector3.Distance(guide.Position, Position) > 2.5f)
            Steer(guide.Position);
        else
            game.Player.Move(Vector2.Zero);
    }

    /// Uses the nearest thing that can be used.
    public void Use()
    {
        var buttons = game.Services.Get<IInteractableButtonsService>().ActiveButtons;
        WaitFor("A button", () => buttons.Count > 0);
        var button = buttons[0];
        var isPressed = false; // what is offered may change just before
        WaitFor(
            $"{button.DisplayModel} is used",
            () => isPressed && !buttons.Contains(button),
            10,
            () =>
            {
                if (buttons.Count == 0 || Clock.Frame % 30 != 0)
                    return;
                button = buttons[0];
                isPressed = true;
                game.Player.Press("Interaction");
            }
        );
    }

    /// Puts all of these ingredients on the table into the pot.
    public void PutIntoPot(params string[] ingredients)
    {
        game.Update(90); // the camera is on its way
        while (
            Scenes
                .FindAll<PotionMakingIngredient>()
                .Find(lying =>
                    lying.CanSelect
                    && ingredients.Contains(lying.IngredientId.ToString())
                    && Vector3.Distance(lying.Transform.Position, Graphics.MainCamera!.Transform.Position) < 5
                )
                is { } next
        )
        {
            var at = Graphics.MainCamera!.ToScreen(next.Get<Collider>().Bounds.Center);
            game.Player.Point(new(at.X, at.Y));
            game.Update(3);
            game.Player.Press(Key.MouseLeft);
            game.Update(6);
            Assert.False(next.CanSelect, $"{next.IngredientId} can't be picked.");
        }
        game.Update(200); // the cook tastes it
        Assert.True(_views.IsCurrentViewBattleScreen, "The soup is not done.");
    }

    /// Draws the knot with the mouse, along its outline.
    public void TieKnot()
    {
        var shape = game.Services.Get<IWindowProvider>().GetPopup<ShapeTracerPopupViewModel>(asSingle: true).Shape;
        WaitFor("A knot to tie", () => KnotView is not null && shape.TargetPoints.Value.Count > 1);
        game.Update(2);
        var area = KnotView!.Get<UiBox>().ScreenArea;
        game.Player.Point(At(shape.TargetPoints.Value[0]));
        game.Update(2);
        game.Player.Hold(Key.MouseLeft);
        foreach (var point in shape.TargetPoints.Value)
        {
            game.Player.Point(At(point));
            game.Update(2);
        }
        game.Player.Release(Key.MouseLeft);
        WaitFor("The knot is tied", () => KnotView is null, 3);

        Vector2 At(Vector2 share) => area.Min + share * area.Size;
    }

    /// Runs to the nearest enemy and attacks, until the condition holds.
    public void Fight(string what, Func<bool> isDone, float atMost = 260) => WaitFor(what, isDone, atMost, Strike);

    public void Strike()
    {
        if (_player.Unit is { IsActive: true } hero)
            _reflexes.Evade(Clock.Frame, hero, _enemies.AliveEnemies);
        if (IsLearnt)
            _reflexes.UseSkills(Clock.Frame);
        if (
            _enemies
                .AliveEnemies.Where(enemy => Vector3.Distance(enemy.Body.Position, Position) < Earshot && !IsOfTheStreet(enemy))
                .MinBy(enemy =>
                    Vector3.Distance(enemy.Body.Position, Position)
                    + (enemy.HasAttribute(UnitAttributesUtility.AdditionalUnit) ? CallersFirst : 0)
                    + (enemy.HasAttribute(UnitAttributesUtility.Invulnerable) ? Earshot : 0)
                )
            is not { } nearest
        )
        {
            // Between two waves the hero waits at the mark of the next one.
            if (FindMark(IndicatorType.Fight) is { } fight && fight.Y > Position.Y + 15)
                Appear(fight); // thrown off the roof, and back up with the lift
            else if (FindMark(IndicatorType.Fight) is { } next && Vector3.Distance(next.Flat, Position.Flat) > 6)
                Steer(next);
            else
                game.Player.Move(Vector2.Zero);
            return;
        }
        if (MathF.Abs(Position.Y - nearest.Body.Position.Y) > 15)
            Appear(nearest.Body.Position); // has run up a wall in the heat of it, or fallen off the roof
        if (nearest.HasAttribute(UnitAttributesUtility.Boss) && nearest.HasAttribute(UnitAttributesUtility.Invulnerable))
        {
            KeepMoving(nearest.Body.Position);
            return;
        }
        Steer(nearest.Body.Position);
        if (Vector3.Distance(nearest.Body.Position, Position) < 4 && Clock.Frame % 20 == 0)
            game.Player.Press("Attack");
    }

    /// Runs in circles, and near somebody who can't be hurt now.
    public void KeepMoving(Vector3 near, float within = 12)
    {
        var turn = Clock.Frame / 90f;
        Steer(Vector3.Distance(near, Position) > within ? near : Position + new Vector3(MathF.Sin(turn), 0, MathF.Cos(turn)) * 5);
    }

    /// Fights until the mission shows another mark.
    public void FightUntilMark(IndicatorType type = IndicatorType.ReachPoint) =>
        Fight("The fight is won", () => FindMark(type) is not null);

    /// Fights until the mission is over.
    public void FightToTheEnd()
    {
        var progress = game.Services.Get<MainQuestChainsProgressService>();
        var before = progress.GetCompletedMissionAmount();
        Fight("The mission is complete", () => progress.GetCompletedMissionAmount() > before, 300);
    }

    /// Flies to a place with stick, camera and buttons, like a slow player who decides twice a second.
    public void Fly(Vector3 to)
    {
        if (Clock.Frame % 30 != 0)
            return;
        var way = to - Position - Vector3.Up;
        Face(way, Glance, 0.3f);
        game.Player.Move(Vector2.UnitY);
        Hold("Jump", way.Y > 2.5f);
        Hold("Down", way.Y < -2.5f);
    }

    /// Swings to a place on threads.
    public void Swing(Vector3 to)
    {
        var way = (to - Position).Flat.Normalized;
        Face(way, 0.6f, 0);
        Push(way);
        Hold("WebSwing", _isOnThread = new ThreadSense(_player.Unit!).WantsThread(_isOnThread) && to.Y > Position.Y - 3);
    }

    /// Looks towards a place and pulls the hero there with threads, as soon as they find a hold.
    public void Zip(Vector3 to)
    {
        Face(to - Position, Glance, 0);
        if (Clock.Frame % 20 == 0)
            game.Player.Press("WebZip");
    }

    public void Steer(Vector3 to)
    {
        if (Position.Y is < -2.4f and > -10)
            Appear(_dry); // back out of the water
        else if (_player.Unit!.State.IsOnGround && Position.Y is > -1 or < -10)
            _dry = Position; // on land above the slope into the water, or in a hall below the city
        if (Clock.Frame % 45 == 0)
        {
            // Walks around a bench, in turn on one side and on the other.
            _aside =
                Vector3.Distance(Position, _before) < 0.6f
                    ? _aside >= 0
                        ? -1
                        : 1
                    : 0;
            _before = Position;
        }
        if (Clock.Frame % 15 == 0 || _route.Corners.Length < 2)
            Navigation.FindRoute(Position, to, Areas.All, _route);
        var next = to;
        for (var i = 1; i < _route.Corners.Length; i++) // the first is where the way began
        {
            var corner = _route.Corners[i];
            if (Vector3.Distance(corner.Flat, Position.Flat) < 1)
                continue;
            next = corner;
            break;
        }
        var way = (next - Position).Flat.Normalized;
        if (_aside != 0)
            way = new Vector3(way.Z, 0, -way.X) * _aside;
        Push(way);
    }

    private void Push(Vector3 way)
    {
        var ahead = _cameras.PlayerCamera!.Forward;
        game.Player.Move(new(way.X * ahead.Y - way.Z * ahead.X, way.X * ahead.X + way.Z * ahead.Y));
    }

    private void Face(Vector3 way, float pixels, float seconds)
    {
        var ahead = _cameras.PlayerCamera!.Forward;
        game.Player.Look(new(MathF.IEEERemainder(way.Flat.Heading - new Vector3(ahead.X, 0, ahead.Y).Heading, 360) * pixels, 0), seconds);
    }

    private void Hold(string button, bool isHeld)
    {
        if (isHeld)
            game.Player.Hold(button);
        else
            game.Player.Release(button);
    }
}
