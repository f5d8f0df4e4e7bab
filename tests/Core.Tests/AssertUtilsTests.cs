/*
 * Checks argument guards from both sides: one theory runs a table of failing calls and compares
 * exception type and message, and a second test makes calls that must return without throwing.
 */
namespace Core.Tests;

public class AssertUtilsTests
{
    public static TheoryData<Action, Type, string> Failures =>
        new()
        {
            { () => AssertUtils.NotNull(null, "config"), typeof(ArgumentNullException), "Argument 'config' can't be null." },
            { () => AssertUtils.NotEmpty("", "name"), typeof(ArgumentException), "Argument 'name' can't be empty." },
            { () => AssertUtils.IsValidArg(false, "flag"), typeof(ArgumentException), "Invalid value of argument" },
            {
                () => AssertUtils.InRange(0, "level", 1, 5),
                typeof(ArgumentOutOfRangeException),
                "The argument value must be in range [1, 5]."
            },
            {
                () => AssertUtils.InRangeExclusive(5, "level", 1, 5),
                typeof(ArgumentOutOfRangeException),
                "The argument value must be in range (1, 5)."
            },
            {
                () => AssertUtils.InRange(3, "level", 5, 1),
                typeof(InvalidOperationException),
                "The min value must be less than or equal to the max value"
            },
            {
                () => AssertUtils.Greater(0, "dataset count", 0, "zero"),
                typeof(InvalidOperationException),
                "The dataset count value must be bigger than the zero value"
            },
        };

    /// <summary>
    /// Assert.Throws wants exactly this type, not a derived one. Just the start of the message is
    /// compared, because ArgumentException can append the parameter's name to its text.
    /// </summary>
    [Theory, MemberData(nameof(Failures))]
    public void A_wrong_argument_is_named(Action check, Type kind, string message) =>
        Assert.StartsWith(message, Assert.Throws(kind, check).Message);

    [Fact]
    public void Right_arguments_pass()
    {
        AssertUtils.NotEmpty("a", "name");
        // 5 is the upper end and still passes here, while the exclusive range below ends before
        // it.
        AssertUtils.InRange(5, "level", 1, 5);
        AssertUtils.InRangeExclusive(4, "level", 1, 5);
        // Ordered comparisons with NaN are false, so a guard that throws on value >= limit lets
        // NaN pass.
        AssertUtils.Less(float.NaN, "one", 0, "other");
    }
}
