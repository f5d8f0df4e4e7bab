namespace Korrin.Common.Metagame.Configuration.LogicOperations;

/// Says when something holds. The condition of the same name, without "Config", finds out.
public interface IConditionConfig;
