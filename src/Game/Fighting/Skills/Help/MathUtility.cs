/*
 * Turns an operator value into a calculation or a comparison of two floats, without any state.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Calculations and comparisons that documents refer to by name.
public static class MathUtility
{
    /// <summary>
    /// The order counts: Subtract turns 5 and 2 into 3. Dividing by 0 gives infinity or NaN, not an
    /// exception.
    /// </summary>
    public static float Operation(float num1, float num2, MathOperator action) =>
        action switch
        {
            MathOperator.Set => num2,
            MathOperator.Add => num1 + num2,
            MathOperator.Multiply => num1 * num2,
            MathOperator.Subtract => num1 - num2,
            MathOperator.Divide => num1 / num2,
            _ => num1,
        };

    /// <summary>
    /// Equality is exact, without a tolerance; an undefined operator passes.
    /// </summary>
    public static bool Compare(float num1, float num2, LogicOperator action) =>
        action switch
        {
            LogicOperator.Equal => num1.Equals(num2),
            LogicOperator.NotEqual => !num1.Equals(num2),
            LogicOperator.More => num1 > num2,
            LogicOperator.Less => num1 < num2,
            LogicOperator.MoreOrEqual => num1 >= num2,
            LogicOperator.LessOrEqual => num1 <= num2,
            _ => true,
        };
}
