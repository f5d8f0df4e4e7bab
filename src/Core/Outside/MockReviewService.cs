namespace DefaultUtils;

/// Says yes without asking anybody.
public sealed class MockReviewService : IReviewService
{
    public void Request(Action<bool>? requestResult = null)
    {
        DevLogs.Log("MockReviewService was called");
        requestResult?.Invoke(true);
    }
}
