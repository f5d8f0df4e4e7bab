namespace Korrin.Tests.UI;

public class CommandTests
{
    [Fact]
    public void Listeners_are_called_once_in_order_and_changes_count_from_the_next_call()
    {
        var command = new NotifyCommand<int>();
        var calls = new List<string>();
        Action<int> first = value => calls.Add($"first {value}");
        Action<int> late = value => calls.Add($"late {value}");
        Action<int> second = value =>
        {
            calls.Add($"second {value}");
            command.RemoveListener(first);
            command.AddListener(late);
        };

        command.Execute(0);
        command.AddListener(first);
        command.AddListener(second);
        command.AddListener(first);
        command.Execute(1);
        command.Execute(2);

        Assert.Equal(["second 1", "first 1", "second 2", "late 2"], calls);
    }
}
