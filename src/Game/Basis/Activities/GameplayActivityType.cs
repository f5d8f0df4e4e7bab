namespace Korrin.Missions;

/// What the player is busy with.
public enum GameplayActivityType
{
    /// Never reported: a mission is one of the other activities.
    Mission,

    /// A fight that starts by itself in the streets.
    Encounter,
    Camp,

    /// A job or favour for somebody in the city.
    SideQuests,

    /// A mission of the story.
    MainQuests,
    MiniGame,
    Riddle,
}
