using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.CoreUnit.Skills;

/// Finds the metagame skill that belongs to a running skill.
public interface ISkillDecoderProvider
{
    bool TryGetSkillIdByModelId(UnitPreset preset, string skillModelId, [NotNullWhen(true)] out SkillId? skillId);
}
