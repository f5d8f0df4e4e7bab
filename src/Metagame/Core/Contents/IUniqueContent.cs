namespace Korrin.Common.Metagame.Core;

/// A content that a player can have only once.
public interface IUniqueContent : IContent;
