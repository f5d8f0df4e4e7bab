/*
 * Keeps one container for each id of an effect set, made from the first settings with that id when
 * SetEnabled first asks for it. When the component goes, the containers return their effects and
 * are dropped.
 */
namespace Korrin.Units.Animation;

public sealed class AdditionalEffectsSystem : SceneComponent, IAdditionalEffectsSystem
{
    private readonly Dictionary<string, AdditionalEffectsContainer> _containers = [];

    public IReadOnlyList<AdditionalEffectsSettingsContainer> SettingsContainers { get; init; } = [];

    /// Switches a set on or off. Nothing happens for one that the skin lacks.
    public void SetEnabled(string additionalEffectId, bool isEnabled)
    {
        if (!_containers.TryGetValue(additionalEffectId, out var container))
        {
            if (SettingsContainers.FirstOrDefault(set => set.AdditionalEffectId == additionalEffectId) is not { } settings)
                return;
            // A first call with false also makes the container, but its effects wait until it is
            // enabled.
            _containers[additionalEffectId] = container = new(settings, Get<IUnitAnimator>());
        }
        container.Enabled = isEnabled;
    }

    protected override void OnGone()
    {
        foreach (var container in _containers.Values)
            container.ReturnEffectsToPool();
        _containers.Clear();
    }
}
