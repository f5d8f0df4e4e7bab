using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// What an average player does in a fight besides attacking: evades more than half of the attacks, uses learnt skills, and changes the hero
/// when one is weak.
internal sealed class Reflexes(RunningGame game, int seed, float attentive, bool changesHero)
{
    /// The share of an attack's time before its hit at which the player evades.
    private const float StepsAsideAt = 0.85f;
    private const float Near = 4;
    private const float Tired = 0.35f;
    private const int MostChanges = 3;

    private readonly Random _dice = new(seed);
    private readonly Dictionary<IUnit, float> _threats = [];

    public int Changes { get; private set; }

    /// Returns the enemy whose attack the player evades at this moment.
    public IUnit? Evade(int frame, IUnit hero, IReadOnlyList<IUnit> enemies)
    {
        IUnit? attacker = null;
        if (changesHero && hero.Health.Normalize < Tired && Changes < MostChanges && frame % 60 == 0)
        {
            game.Player.Press("NextHero");
            Changes++;
        }
        foreach (var enemy in enemies)
        {
            var threat = enemy.State.Threat;
            if (
                threat >= StepsAsideAt
                && _threats.GetValueOrDefault(enemy) < StepsAsideAt
                && (IsStrong(enemy) || Vector3.Distance(enemy.Body.Position, hero.Body.Position) < Near)
                && _dice.NextSingle() < attentive
            )
            {
                game.Player.Press("Evade");
                attacker = enemy;
            }
            _threats[enemy] = threat;
        }
        return attacker;
    }

    /// Bosses and the strongest of a gang, whose throws hurt as much as their blows.
    private static bool IsStrong(IUnit enemy) =>
        enemy.HasAttribute(UnitAttributesUtility.Boss) || enemy.HasAttribute(UnitAttributesUtility.DontReactToSpecificHit);

    public void UseSkills(int frame)
    {
        if (frame % 300 == 150)
            game.Player.Press("Special");
        if (frame % 420 == 30)
            game.Player.Press("Gadget");
        if (frame % 240 == 70)
            game.Player.Press("Ultimate");
    }
}
