/*
 * Evaluates a tree of condition configurations. Initialize collects the bound conditions by the
 * type of configuration they handle; Check then resolves and, or, not and presets by calling
 * itself, and leaves the rest to CheckAlone. That method passes the configuration to the condition
 * found in the map and asks it for the answer.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;
using AndConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.AndConditionConfig;
using ICondition = Korrin.Common.Metagame.Configuration.LogicOperations.ICondition;
using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;
using NotConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.NotConditionConfig;
using OrConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.OrConditionConfig;

namespace Korrin.Session.Conditions;

/// Checks whether a condition of the configuration holds now. Combined conditions are evaluated here.
public sealed class ConditionService(Container container) : IConditionService, IConditionServiceInitializer
{
    private readonly Dictionary<Type, ICondition> _conditionMap = [];

    /// Runs after all services are bound: conditions depend on services that depend on this one.
    public void Initialize()
    {
        // Allows a repeated call to rebuild the map. If two conditions name the same type, the
        // first stays.
        _conditionMap.Clear();
        foreach (var condition in container.All<ICondition>())
            _conditionMap.TryAdd(condition.ConfigType, condition);
    }

    public bool Check<TConditionConfig>(TConditionConfig conditionConfig)
        where TConditionConfig : IConditionConfig =>
        conditionConfig switch
        {
            // Stops at the first false part, and an empty list gives true; the or case stops at
            // the first true part, and an empty list gives false.
            AndConditionConfig and => and.ConditionConfigs.All(Check),
            OrConditionConfig or => or.ConditionConfigs.Exists(Check),
            NotConditionConfig not => !Check(not.ConditionConfig),
            ConditionPreset preset => Check(preset.Condition),
            _ => CheckAlone(conditionConfig),
        };

    private bool CheckAlone(IConditionConfig conditionConfig)
    {
        // Looks up the exact runtime type, so a derived configuration needs a condition of its
        // own. A count of 0 in the message means that the map was never filled.
        if (!_conditionMap.TryGetValue(conditionConfig.GetType(), out var condition))
            throw new ConfigurationException($"Can't find {conditionConfig.GetType().Name} in conditions map! {_conditionMap.Count}");
        // The condition object is shared by all configurations of its type, so SetConfig must
        // directly precede Check.
        condition.SetConfig(conditionConfig);
        return condition.Check();
    }
}
