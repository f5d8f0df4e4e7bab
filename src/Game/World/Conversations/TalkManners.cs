namespace Korrin.Missions;

/// The behaviour of a mission's characters during talks: they look at each other and use gestures.
internal static class TalkManners
{
    /// A figure this near belongs to a named place; the figure with the place's name is looked for farther away.
    private const float MetresFromOwnPlace = 1.5f;
    private const float SearchMetres = 20;

    private const float PersonalMetres = 1.3f;

    /// A hero who is farther away is moved to the speaker.
    private const float LongestTalkMetres = 4.5f;
    private const float MetresToSpeaker = 1.9f;
    private const float Storey = 3;
    private const float TurnSeconds = 0.35f;
    private const float StillSpeed = 0.5f;
    private const float HeroStopSeconds = 0.5f;
    private const int Gestures = 4;

    /// The gestures for showing a thing, and for putting it away.
    private const int Shows = 5;
    private const int Lowers = 6;

    /// The stick's dead zone.
    private const float StickRest = 0.3f;

    /// Whether the player wants to move on, which ends the view of a talk.
    public static bool WalksOn => WorldInput.Direction("Move").Length() >= StickRest;

    /// The figure that belongs to a place. It may have moved a few steps, so a figure with the place's name is searched first.
    public static Animator? FindPerson(PositionId id, Vector3 place)
    {
        if (WhoeverElse.FindStandIn(place) is { } standIn)
            return standIn;
        var around = Scenes
            .FindAll<Figure>()
            .FindAll(figure =>
                figure.Find<Animator>() is not null
                && Vector3.DistanceSquared(figure.Transform.Position, place) < SearchMetres * SearchMetres
            );
        return (
            Nearest(around.Where(figure => IsCalled(figure, id)))
            ?? Nearest(around.Where(figure => Vector3.Distance(figure.Transform.Position, place) < MetresFromOwnPlace && !ComesBy(figure)))
        )?.Find<Animator>();

        Figure? Nearest(IEnumerable<Figure> figures) => figures.MinBy(figure => Vector3.DistanceSquared(figure.Transform.Position, place));
    }

    /// True for figures that never speak another character's lines: the hero, companions and the crowd.
    private static bool ComesBy(Figure figure) =>
        figure.Find<IUnit>(In.Parents) is { Team: UnitTeam.Player } || figure.Find<CityCrowdUnit>(In.Parents) is not null;

    /// Figures that belong to this place, with or without lines.
    public static IEnumerable<Figure> BystandersAround(Vector3 place, float metres) =>
        Scenes
            .FindAll<Figure>()
            .Where(figure =>
                figure.Transform.Position is var at
                && Vector3.Distance(at.Flat, place.Flat) < metres
                && MathF.Abs(at.Y - place.Y) < Storey
                && figure.HeadHeight > 0
                && !ComesBy(figure)
            );

    /// A figure may stand at several places of a mission: its name is the part after the last slash, as in Beach/MrProviso.
    private static bool IsCalled(Figure figure, PositionId id) => Path.GetFileName(figure.Costume.Path) == Path.GetFileName(id.ToString());

    /// A companion of the hero with this name, wherever they are.
    public static IUnit? FindFriend(PositionId id) =>
        Scenes
            .FindAll<Figure>()
            .Where(figure => IsCalled(figure, id))
            .Select(figure => figure.Find<IUnit>(In.Parents))
            .FirstOrDefault(unit => unit is { IsExist: true, State.IsDead: false, Team: not UnitTeam.Enemy });

    /// Moves a hero who is in the air, mounted or too far away in front of the speaker.
    public static void Come(IUnit player, Vector3 person)
    {
        player.State.SetSelectedMount(null);
        var way = (player.Body.Position - person).Flat;
        if (player.State.IsOnGround && way.Length() < LongestTalkMetres)
        {
            if (player.CombatManager.ActiveSkills?.RunningSkill is not null)
                Stop(player); // otherwise a slide could end inside the other person
            return;
        }
        if (!FreeGround.TryFind(person, way.IsZero() ? Vector3.Forward : way, MetresToSpeaker, out var free))
            return;
        Stop(player);
        player.Body.Transform.Place = Place.Facing(free, (person - free).Flat);
    }

    /// Lets a hero who stands too close to other people step to a free place. Returns the seconds that this takes.
    public static float StepOut(IUnit player, IReadOnlyList<Vector3> people)
    {
        var hero = player.Body.Position;
        people = [.. people, .. BystandersAround(hero, PersonalMetres / 2).Select(one => one.Transform.Position)];
        if (HasRoom(hero, people))
            return 0;
        var away = people.Select(one => (hero - one).Flat).MinBy(way => way.Length());
        if (!TryFindRoomAmong(people, hero, away.IsZero() ? player.Body.Forward.Flat * -1 : away, out var free))
            return 0;
        Stop(player);
        Tween.Move(player.Body.Transform, free, TurnSeconds);
        return TurnSeconds;
    }

    /// Lets a hero who covers the shown thing step out of the picture, to the nearer side.
    public static void StepAside(IUnit player, Vector3 lens, Vector3 shown)
    {
        var way = (shown - lens).Flat;
        var off = (player.Body.Position - lens).Flat;
        var along = Vector3.Dot(off, way.Normalized);
        var beside = off - way.Normalized * along;
        if (along < 0 || along > way.Length() || beside.Length() >= PersonalMetres)
            return;
        var side = way.Normalized.Turned(90);
        if (Vector3.Dot(side, beside) < 0)
            side *= -1;
        foreach (var step in new[] { side * PersonalMetres - beside, side * -PersonalMetres - beside })
        {
            if (!FreeGround.TryStep(player.Body.Position, step, out var free))
                continue;
            Stop(player);
            Tween.Move(player.Body.Transform, free, TurnSeconds);
            return;
        }
    }

    /// A free place beside a table for a hero who stands on it, where no person sits.
    public static Vector3 FindWayDown(IUnit player, Vector3 ground)
    {
        if (FreeGround.IsFree(ground))
            return ground;
        Vector3[] people =
        [
            .. Scenes
                .FindAll<Figure>()
                .Where(figure => figure.HeadHeight > 0 && figure.Find<IUnit>(In.Parents) != player)
                .Select(figure => figure.Transform.Position)
                .Where(at => Vector3.Distance(at, ground) < 2 * LongestTalkMetres),
        ];
        return TryFindRoomAmong(people, ground, player.Body.Forward.Flat, out var free) ? free : ground;
    }

    private static bool TryFindRoomAmong(IReadOnlyList<Vector3> people, Vector3 from, Vector3 way, out Vector3 free)
    {
        for (var distance = PersonalMetres / 2; distance < LongestTalkMetres; distance += PersonalMetres / 2)
            foreach (var turn in FreeGround.Turns)
                if (FreeGround.TryStep(from, way.Normalized.Turned(turn) * distance, out free) && HasRoom(free, people))
                    return true;
        free = default;
        return false;
    }

    private static bool HasRoom(Vector3 at, IReadOnlyList<Vector3> people) =>
        people.All(one => Vector3.Distance(one.Flat, at.Flat) >= PersonalMetres);

    private static void Stop(IUnit player)
    {
        player.CombatManager.InterruptAll();
        player.Movement.StopMove();
    }

    /// Stops idle animations during a talk, until the result is disposed. A hero who takes part in several talks is busy until the last.
    public static IDisposable Listen(IUnit? player)
    {
        var talk = new object();
        player?.State.Attributes.Hold(talk, UnitAttributesUtility.Talking);
        return new DisposableAction<(IUnit? Player, object Talk)>(
            (player, talk),
            static one => one.Player?.State.Attributes.Release(one.Talk)
        );
    }

    /// Puts a thing into the raised hand of this body until the result is disposed.
    public static IDisposable HoldUp(Transform body, SceneObject thing)
    {
        var held = thing.Copy(body);
        held.IsActive = true;
        return new DisposableAction<(SceneObject Held, Animator? Holder)>(
            (held, body.SceneObject.Find<Animator>()),
            static shown =>
            {
                shown.Held.Destroy();
                if (shown.Holder is { IsAlive: true } holder)
                    holder.Fire("Talk", Lowers);
            }
        );
    }

    /// Lets a hero hold up a thing for as long as the talk is about it.
    public static IDisposable Show(IUnit hero, SceneObject thing)
    {
        hero.Animator.SetTrigger("Talk", Shows);
        return HoldUp(hero.Animator.SkinTransform!, thing);
    }

    /// Turns the two to each other. A person who is busy does not turn, and neither does a moving hero. Each line has its own gesture; null
    /// means that the speaker shows something. A speaker who shows their own clothes turns towards the camera at `seenFrom`.
    public static void Meet(Animator? person, IUnit player, bool isPlayerSpeaking, int? line, Vector3? seenFrom = null)
    {
        var gesture = line % Gestures ?? Shows;
        LookAt(person, seenFrom ?? player.Body.Position);
        if (!isPlayerSpeaking && person is { IsAlive: true } && person.Find<Busy>() is null && person.Has("Talk"))
            person.Fire("Talk", gesture); // creatures without this animation only listen
        Routines.Start(Attend(player, person, isPlayerSpeaking, gesture));
    }

    /// Turns a person who is not busy. Only figures are turned here: units turn by themselves.
    public static void LookAt(Animator? person, Vector3 place)
    {
        if (person is { IsAlive: true } && person.Find<Busy>() is null && person.Find<IUnit>(In.Parents) is null)
            Routines.Start(Turn(person.Transform, place));
    }

    private static Routine Attend(IUnit player, Animator? person, bool isPlayerSpeaking, int gesture)
    {
        for (var time = 0f; time < HeroStopSeconds && IsOnTheWay(player); time += Clock.Delta)
            yield return Wait.Frame;
        if (!player.IsExist || IsOnTheWay(player))
            yield break;
        if (person is { IsAlive: true })
        {
            StepBack(player.Body.Transform, person.Transform.Position);
            Routines.Start(Turn(player.Body.Transform, person.Transform.Position));
        }
        if (isPlayerSpeaking)
            player.Animator.SetTrigger("Talk", gesture);
    }

    private static bool IsOnTheWay(IUnit player) =>
        player.Body.Velocity.Flat.Length() > StillSpeed
        || !player.State.IsOnGround
        || player.CombatManager.ActiveSkills?.RunningSkill is not null;

    private static void StepBack(Transform who, Vector3 from)
    {
        var way = (who.Position - from).Flat;
        if (way.Length() >= PersonalMetres)
            return;
        if (FreeGround.TryFind(from, way.IsZero() ? who.Forward.Flat * -1 : way, PersonalMetres, out var free))
            Tween.Move(who, free, TurnSeconds);
    }

    public static Routine Turn(Transform who, Vector3 to)
    {
        var way = (to - who.Position).Flat;
        if (way.IsZero())
            yield break;
        var from = who.Rotation;
        var wanted = Quaternion.Look(way);
        for (var time = 0f; time < TurnSeconds && who.IsAlive; time += Clock.Delta)
        {
            who.Rotation = Quaternion.Slerp(from, wanted, time / TurnSeconds);
            yield return Wait.Frame;
        }
    }
}

/// Plays an animation on a person all the time, also during talks.
public sealed class Busy : SceneComponent
{
    public required AnimatorTriggerInfo Animation { get; init; }

    protected override void OnStarted() => Get<Animator>().Fire(Animation.ParameterName, Animation.ParameterValue);
}
