namespace DefaultUtils;

/// Asks the player for a review.
public interface IReviewService
{
    /// The answer tells whether the store was asked; offline it never comes.
    void Request(Action<bool>? requestResult = null);
}
