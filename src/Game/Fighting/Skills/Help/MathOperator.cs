/*
 * Names the calculation that MathUtility.Operation makes with its two numbers.
 */
namespace Korrin.Units.CoreUnit.Skills;

public enum MathOperator
{
    Set = 0,
    Add = 1,
    Multiply = 2,
    Subtract = 3,
    Divide = 4,
}
