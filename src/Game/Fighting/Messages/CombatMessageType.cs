namespace Korrin.Session;

/// The kinds of text above a unit. The game sends only `Damage`, `CriticalDamage`, `Block`, `Absorb` and `Miss`, which also stands for an
/// evaded hit.
[Flags]
public enum CombatMessageType
{
    None = 0,
    Damage = 1,
    CriticalDamage = 2,
    Heal = 4,
    CriticalHeal = 8,
    Vampirism = 16,
    Focus = 32,
    Evade = 64,
    Block = 128,
    Miss = 256,
    Absorb = 512,
}
