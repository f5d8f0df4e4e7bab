/*
 * Names the stage of a throw, which also tells an interruption how far it got.
 */
namespace Korrin.Units.CoreUnit.Skills;

public enum ThrowStage
{
    Pull = 0,
    Rotate = 1,
    Throw = 2,
}
