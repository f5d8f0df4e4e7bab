/*
 * Compares two numbers with an operator chosen by data. Equality is exact, without tolerance, and
 * an operator that is not listed counts as fulfilled.
 */
namespace Korrin.Units.CoreUnit.Skills;

public static class MathUtility
{
    public static bool Compare(float num1, float num2, LogicOperator action) => action switch
    {
        LogicOperator.Equal => num1 == num2,
        LogicOperator.NotEqual => num1 != num2,
        LogicOperator.More => num1 > num2,
        LogicOperator.Less => num1 < num2,
        LogicOperator.MoreOrEqual => num1 >= num2,
        LogicOperator.LessOrEqual => num1 <= num2,
        _ => true,
    };
}
