/*
 * Replays short scripts of requests and withdrawals by named owners and checks which value holds
 * at the end, "0" being the fallback.
 */
namespace Core.Tests;

public sealed class RequestsTests
{
    /// Each step is an owner's request ("a:1") or its end ("a").
    [Theory]
    [InlineData("a:1", "1"), InlineData("a:1 a", "0"), InlineData("a:1 a:2 a", "0"), InlineData("a", "0")]
    [InlineData("a:1 b:2", "2"), InlineData("a:1 b:2 a", "2"), InlineData("a:1 b:2 b", "1"), InlineData("a:1 b:2 b b a", "0")]
    public void The_latest_request_that_was_not_taken_back_holds(string steps, string expected)
    {
        var requests = new Requests<string>("0");
        // Split makes new strings, so Intern turns equal names into one object and an owner is
        // recognised even when compared by reference.
        foreach (var step in steps.Split(' '))
            if (step.Split(':') is [var owner, var wanted])
                requests.Ask(string.Intern(owner), wanted);
            else
                requests.TakeBack(string.Intern(step));
        Assert.Equal(expected, requests.Value);
    }
}
