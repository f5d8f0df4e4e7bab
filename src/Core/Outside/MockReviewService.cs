namespace DefaultUtils;

/// Reports success without asking the player.
public sealed class MockReviewService : IReviewService
{
    public void Request(Action<bool>? requestResult = null)
    {
        DevLogs.Log("MockReviewService was called");
        requestResult?.Invoke(true);
    }
}
