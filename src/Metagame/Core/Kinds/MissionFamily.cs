namespace Korrin.Common.Metagame.Core;

public enum MissionFamily
{
    Debug,
    Campaign,
    Encounter,
    Side,
    Camp,
    Portal,
    Arena,
    Event,
    Challenge,
}
