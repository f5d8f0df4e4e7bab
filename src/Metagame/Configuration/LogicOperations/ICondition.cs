namespace Korrin.Common.Metagame.Configuration.LogicOperations;

/// Finds out whether configs of one kind hold.
public interface ICondition
{
    Type ConfigType { get; }
    void SetConfig(IConditionConfig conditionConfig);
    bool Check();
}
