/*
 * Selects how StatOperationModel combines its own value with the incoming one.
 */
namespace Korrin.Units.CoreUnit;

public enum StatOperation
{
    Plus = 0,
    Minus = 1,
    Multiplie = 2,
}
