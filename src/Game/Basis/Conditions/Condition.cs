/*
 * Base for conditions that are handed their config after construction, so that one object can
 * serve many configs. SetConfig has to run before Check, and Check judges the config that was set
 * last.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;
using ICondition = Korrin.Common.Metagame.Configuration.LogicOperations.ICondition;
using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Session.Conditions;

/// Judges configs of one kind, one after another.
public abstract class Condition<T> : ICondition
    where T : class, IConditionConfig
{
    public Type ConfigType => typeof(T);

    /// <summary>
    /// Null until the first SetConfig.
    /// </summary>
    protected T Config { get; private set; } = null!;

    /// <summary>
    /// A config of another kind throws before the assignment, so the previous one stays in place.
    /// </summary>
    public void SetConfig(IConditionConfig conditionConfig) =>
        Config =
            conditionConfig as T
            ?? throw new ConfigurationException(
                $"Wrong condition config type! Expected : {typeof(T).Name}, but got {conditionConfig.GetType().Name}"
            );

    public abstract bool Check();
}
