/*
 * Names the comparison that MathUtility.Compare makes between its two numbers.
 */
namespace Korrin.Units.CoreUnit.Skills;

public enum LogicOperator
{
    Equal = 0,
    NotEqual = 1,
    More = 2,
    Less = 3,
    MoreOrEqual = 4,
    LessOrEqual = 5,
}
