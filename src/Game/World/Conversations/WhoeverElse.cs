using Korrin.Visuals;

namespace Korrin.Missions;

/// A friend of the heroes who takes part in a mission. While the player plays that friend, Zidavo takes the place, so that the hero does
/// not appear twice.
public sealed class WhoeverElse(IPlayerProvider playerProvider, IGameObjectFactory factory, SceneObject friend, SceneObject zidavo)
    : SceneComponent
{
    /// Metres around a named place within which a stand-in belongs to it.
    private const float Stands = 1.5f;

    /// The folder of the heroes' costumes; each has the name of its hero.
    private const string Heroes = "Cast/Heroes/";

    private SceneObject _friend = null!;
    private SceneObject? _standIn;

    /// Zidavo, while he replaces the friend; otherwise null.
    public Animator? StandIn => _standIn is { IsActive: true } standIn ? standIn.Get<Animator>() : null;

    /// The stand-in at a place; null if there is none.
    public static Animator? FindStandIn(Vector3 place) =>
        Scenes
            .FindAll<WhoeverElse>()
            .FirstOrDefault(friend => Vector3.DistanceSquared(friend.Transform.Position, place) < Stands * Stands)
            ?.StandIn;

    /// Whether a template shows a hero whom the player can play.
    public static bool IsHero(SceneObject person) => FindHero(person) is not null;

    /// Whether a template shows the hero whom the player is playing.
    public static bool IsPlayed(SceneObject person, IUnit? player) =>
        player is not null && FindHero(person) == Heroes + player.Stats.Preset.Id;

    /// The costume of the hero whom a template shows, on foot or on a broom; null if there is none.
    private static string? FindHero(SceneObject person) =>
        person.FindAll<Figure>(In.AllChildren).Select(figure => figure.Costume.Path).FirstOrDefault(path => path.StartsWith(Heroes));

    protected override void OnCreated()
    {
        // Missions show and hide this object. The friend is a child, so that it can be hidden on its own.
        _friend = new SceneObject("Friend", Transform);
        factory.Instantiate(friend, _friend.Transform).IsActive = true;
        playerProvider.OnSpawnPlayer += Choose;
        if (playerProvider.Unit is { } hero)
            Choose(hero);
    }

    protected override void OnGone() => playerProvider.OnSpawnPlayer -= Choose;

    private void Choose(IUnit hero)
    {
        var isHimself = IsPlayed(friend, hero);
        if (isHimself && _standIn is null)
        {
            _standIn = factory.Instantiate(zidavo, Transform);
            if (friend.Find<Busy>() is { } busy)
                _standIn.Add(new Busy { Animation = busy.Animation });
        }
        _friend.IsActive = !isHimself;
        _standIn?.IsActive = isHimself;
    }
}
