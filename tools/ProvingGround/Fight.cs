namespace Korrin.ProvingGround;

/// A hero who has learnt everything, among enemies without AI.
public sealed class Fight
{
    /// The number of frames for which a button is held.
    private const int PressLasts = 4;

    private readonly Lab _lab;
    private readonly List<IUnit> _enemies = [];

    public Fight(Lab lab, string hero, params ReadOnlySpan<Vector3> enemies)
    {
        _lab = lab;
        lab.TeachesFighting = true;
        Hero = lab.MakeHero(hero, Vector3.Zero);
        Hero.State.InitHealthLimit(400);
        Scenes.Services.Get<IBotTargetsStorage>().Add(Hero);
        foreach (var at in enemies)
            AddEnemy(at);
    }

    public IUnit Hero { get; }
    public IReadOnlyList<IUnit> Enemies => _enemies;

    public IUnit AddEnemy(Vector3 at, int health = 110, string kind = "Clerk")
    {
        var enemy = _lab.MakeEnemy(kind, at);
        enemy.State.InitHealthLimit(health);
        enemy.Body.Forward = (Hero.Body.Position - at).Flat.Normalized;
        Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        _enemies.Add(enemy);
        return enemy;
    }

    /// Presses a button briefly, and waits as long as the press takes.
    public Routine Press(string button)
    {
        for (var frame = 0; frame < PressLasts; frame++)
        {
            _lab.Input.Press(button);
            yield return Wait.Frame;
        }
        _lab.Input.Release(button);
    }

    public Routine PressAll(IReadOnlyList<string> buttons, float gap)
    {
        foreach (var button in buttons)
        {
            yield return Wait.For(Press(button));
            yield return Wait.Seconds(gap);
        }
    }
}
