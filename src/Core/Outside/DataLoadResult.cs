namespace DefaultUtils;

/// How fetching remote values went.
public sealed record DataLoadResult(bool IsSuccess, string? FailureReason = null, TimeSpan Duration = default);
