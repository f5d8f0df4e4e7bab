using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.CoreUnit.Skills;

/// Which skill of the metagame a running one is.
public interface ISkillDecoderProvider
{
    bool TryGetSkillIdByModelId(UnitPreset preset, string skillModelId, [NotNullWhen(true)] out SkillId? skillId);
}
