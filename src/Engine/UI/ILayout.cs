namespace Engine.UI;

/// Arranges a box and its children once both know their sizes.
internal interface ILayout
{
    /// Works out sizes. Returns true when one has changed, so that the contents must be placed again.
    bool Arrange(UiBox box);
}
