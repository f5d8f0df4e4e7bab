namespace Korrin.Common.Metagame.Configuration.LogicOperations;

/// Checks configs of one kind.
public interface ICondition
{
    Type ConfigType { get; }
    void SetConfig(IConditionConfig conditionConfig);
    bool Check();
}
