/*
 * Names the presets that HapticPlayback maps to pulses; counting starts at -1, so an unset field
 * means Selection, not None.
 */
namespace DefaultUtils;

/// Ready-made vibrations.
public enum HapticPresetType
{
    None = -1,
    Selection,
    Success,
    Warning,
    Failure,
    LightImpact,
    MediumImpact,
    HeavyImpact,
    RigidImpact,
    SoftImpact,
    CustomImpact1,
    CustomImpact2,
    CustomImpact3,
    CustomImpact4,
    CustomImpact5,
    HardExplosion,
    LightExplosion,
}
