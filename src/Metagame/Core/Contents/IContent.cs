namespace Korrin.Common.Metagame.Core;

/// One thing that a reward grants.
public interface IContent : IMatchable<IContent>, ICloneable<IContent>;
