namespace Korrin.Units.Animation;

/// Sets of effects that a skin carries, such as its jets.
public interface IAdditionalEffectsSystem
{
    const string Jetpack = "jetpack";

    void SetEnabled(string additionalEffectId, bool isEnabled);
}
