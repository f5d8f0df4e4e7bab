namespace Korrin.Missions;

/// How people of a mission talk: they look at each other, and their hands have something to say.
internal static class TalkManners
{
    /// Metres around a named place within which somebody stands there.
    private const float Stands = 1.5f;
    private const float TurnSeconds = 0.35f, StillSpeed = 0.5f;
    private const int Gestures = 4;

    public static Animator? FindPerson(Vector3 place) => Scenes.FindAll<Figure>()
        .Where(figure => Vector3.DistanceSquared(figure.Transform.Position, place) < Stands * Stands)
        .OrderBy(figure => Vector3.DistanceSquared(figure.Transform.Position, place))
        .Select(figure => figure.Find<Animator>()).FirstOrDefault(animator => animator is not null);

    /// Whoever is busy goes on with that, and so does a hero on the way.
    public static void Meet(Animator? person, IUnit player, bool isPlayerSpeaking, int line)
    {
        var gesture = line % Gestures;
        if (person is { IsAlive: true } && person.Find<Busy>() is null)
        {
            Routines.Start(Turn(person.Transform, player.Body.Position));
            if (!isPlayerSpeaking) person.Fire("Talk", gesture);
        }
        if (player.Body.Velocity.Flat.Length() > StillSpeed || !player.State.IsOnGround || player.CombatManager.ActiveSkills?.RunningSkill is not null) return;
        if (person is not null) Routines.Start(Turn(player.Body.Transform, person.Transform.Position));
        if (isPlayerSpeaking) player.Animator.SetTrigger("Talk", gesture);
    }

    private static Routine Turn(Transform who, Vector3 to)
    {
        var way = (to - who.Position).Flat;
        if (way.IsZero()) yield break;
        var (from, wanted) = (who.Rotation, Quaternion.Look(way));
        for (var time = 0f; time < TurnSeconds && who.IsAlive; time += Clock.Delta)
        {
            who.Rotation = Quaternion.Slerp(from, wanted, time / TurnSeconds);
            yield return Wait.Frame;
        }
    }
}

/// Does something all the time, also while talking.
public sealed class Busy : SceneComponent
{
    public required AnimatorTriggerInfo Animation { get; init; }

    protected override void OnStarted() => Get<Animator>().Fire(Animation.ParameterName, Animation.ParameterValue);
}
