namespace Korrin.Units.CoreUnit.Skills;

/// Something that works by itself for one unit.
public interface IPassiveSkill
{
    string Key { get; }
    bool IsEnabled { get; }
}
