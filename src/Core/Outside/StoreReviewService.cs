/*
 * Asks the store for a review when online and tells the callback whether that worked.
 */
namespace DefaultUtils;

public sealed class StoreReviewService : IReviewService
{
    public void Request(Action<bool>? requestResult = null)
    {
        if (App.IsOnline)
            Ask(requestResult).Forget();
    }

    private static async Task Ask(Action<bool>? requestResult)
    {
        // Stays false if the store call throws, so the callback still gets an answer.
        var isAsked = false;
        try
        {
            isAsked = await Outside.Store.AskForReview();
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
        requestResult?.Invoke(isAsked);
    }
}
