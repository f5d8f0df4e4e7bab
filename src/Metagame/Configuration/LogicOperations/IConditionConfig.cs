namespace Korrin.Common.Metagame.Configuration.LogicOperations;

/// A condition as it stands in a document. The class of the same name, without "Config", checks it.
public interface IConditionConfig;
