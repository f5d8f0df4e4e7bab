namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public interface IConditionService
{
    bool Check<TConditionConfig>(TConditionConfig conditionConfig)
        where TConditionConfig : IConditionConfig;
}

public interface IConditionServiceInitializer
{
    void Initialize();
}
