/*
 * Identifies heroes by text and offers shared constants for known ones. A hero converts implicitly
 * to a UnitId with the same text, so it can be passed wherever a unit is expected: Ruror becomes
 * the unit "Ruror". Changing a text here therefore also changes which unit the hero resolves to.
 */
namespace Korrin.Common.Metagame.Core;

/// A hero.
public sealed class CharacterId(string? value = "") : StringEntityId<CharacterId>(value)
{
    public static readonly CharacterId Zidavo = new("Zidavo");
    public static readonly CharacterId RidiVir = new("RidiVir");
    public static readonly CharacterId Vezi = new("Vezi");
    public static readonly CharacterId Ruvizuri = new("Ruvizuri");
    public static readonly CharacterId Vuvivor = new("Vuvivor");
    public static readonly CharacterId Zarirovid = new("Zarirovid");
    public static readonly CharacterId Ruror = new("Ruror");
    public static readonly CharacterId HackerGirl = new("HackerGirl");
    public static readonly CharacterId WizardGirl = new("WizardGirl");
    public static readonly CharacterId WizardBoy = new("WizardBoy");
    public static readonly CharacterId WizardMain = new("WizardMain");
    public static readonly CharacterId WizardCompanion = new("WizardCompanion");

    /// A hero's unit preset bears the hero's name.
    public static implicit operator UnitId(CharacterId? id) => new((string?)id);
}
