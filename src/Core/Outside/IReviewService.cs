namespace DefaultUtils;

/// Asks the player for a review.
public interface IReviewService
{
    /// Asks for a review. The answer tells whether the store was asked; offline it never comes.
    void Request(Action<bool>? requestResult = null);
}
