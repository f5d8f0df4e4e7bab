/*
 * Finds the skill for a model key by taking the unit's decoder from a dictionary that is fetched
 * once, at construction.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class SkillDecoderProvider(IConfigProviderService configProviderService) : ISkillDecoderProvider
{
    private readonly UnitsSkillsDictionary? _skillsDictionary = configProviderService.Get<UnitsSkillsDictionary>();

    public bool TryGetSkillIdByModelId(UnitPreset preset, string skillModelId, [NotNullWhen(true)] out SkillId? skillId)
    {
        // Set up front because the chain below may stop at a null before TryGetSkillId assigns it.
        // A missing dictionary, entry or decoder then gives false.
        skillId = null;
        return _skillsDictionary?.GetDecoder(preset)?.Decoder?.TryGetSkillId(skillModelId, out skillId) == true;
    }
}
