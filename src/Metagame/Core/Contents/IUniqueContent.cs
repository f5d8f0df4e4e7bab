namespace Korrin.Common.Metagame.Core;

/// What a player has once or not at all.
public interface IUniqueContent : IContent;
