namespace Korrin.Common.Metagame.Core;

/// A gang: the kinds of enemies that belong together. Each kind names its own.
public sealed class GangId(string? value = "") : StringEntityId<GangId>(value);
