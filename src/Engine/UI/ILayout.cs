namespace Engine.UI;

/// Arranges a box and its children once both know their sizes.
internal interface ILayout
{
    /// Works out sizes. True when one has changed, so that what is inside must be placed again.
    bool Arrange(UiBox box);
}
