using Korrin.Visuals;

namespace Korrin.Missions;

/// A friend of the heroes who stands in a mission. While the player is that friend, Zidavo stands there and does the same: nobody meets himself.
public sealed class WhoeverElse(IPlayerProvider playerProvider, IGameObjectFactory factory, SceneObject friend, SceneObject zidavo)
    : SceneComponent
{
    /// Metres around a named place within which whoever stands there is meant.
    private const float Stands = 1.5f;

    /// Where the costumes of heroes lie; each is named like its hero.
    private const string Heroes = "Cast/Heroes/";

    private SceneObject _friend = null!;
    private SceneObject? _standIn;

    /// Zidavo, while he stands in for the player's hero.
    public Animator? StandIn => _standIn is { IsActive: true } standIn ? standIn.Get<Animator>() : null;

    /// Who stands in at a place.
    public static Animator? FindStandIn(Vector3 place) =>
        Scenes
            .FindAll<WhoeverElse>()
            .FirstOrDefault(friend => Vector3.DistanceSquared(friend.Transform.Position, place) < Stands * Stands)
            ?.StandIn;

    /// Whether a template is a person whom the player may be.
    public static bool IsHero(SceneObject person) => FindHero(person) is not null;

    /// Whether the player is just the person that stands there.
    public static bool IsPlayed(SceneObject person, IUnit? player) =>
        player is not null && FindHero(person) == Heroes + player.Stats.Preset.Id;

    /// The costume of the hero whom a template shows, on foot or on a broom.
    private static string? FindHero(SceneObject person) =>
        person.FindAll<Figure>(In.AllChildren).Select(figure => figure.Costume.Path).FirstOrDefault(path => path.StartsWith(Heroes));

    protected override void OnCreated()
    {
        // Missions show and hide the friend; this shows and hides what he is part of.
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
