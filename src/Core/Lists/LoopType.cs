namespace Korrin.Common.Metagame.Core;

/// How an element takes part in a list that goes round: in the first pass, in the later ones, or in all.
public enum LoopType
{
    FirstPassOnly,
    RepeatOnly,
    Any,
}
