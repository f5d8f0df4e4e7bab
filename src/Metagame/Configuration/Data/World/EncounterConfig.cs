/*
 * Carries the distances and the skip time that rule one encounter. The interface lets its holder
 * set them too, and a change lands in the configuration object itself.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public interface IEncounterInfo
{
    float EncounterAcceptanceDistance { get; set; }
    float EncounterSkipTime { get; set; }
    float EncounterFailDistance { get; set; }
    float EncounterSkipDistance { get; set; }
}

public sealed class EncounterConfig : IEncounterInfo
{
    public float EncounterAcceptanceDistance { get; set; }
    public float EncounterSkipTime { get; set; }
    public float EncounterSkipDistance { get; set; }
    public float EncounterFailDistance { get; set; }
}
