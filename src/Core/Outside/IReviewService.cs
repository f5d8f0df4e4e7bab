namespace DefaultUtils;

/// Asks the player for a review.
public interface IReviewService
{
    /// Asks for a review. The callback gets whether the store was asked; offline it is never called.
    void Request(Action<bool>? requestResult = null);
}
