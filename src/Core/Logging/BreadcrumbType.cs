namespace DefaultUtils;

/// What kind of step a crash report remembers.
public enum BreadcrumbType
{
    Navigation,
    Request,
    Process,
    Log,
    User,
    State,
    Error,
    Manual,
}
