namespace Engine.Scenes;

/// Marks data whose fields may refer to parts of the tree that contains them. They are copied with the tree, as records are, so that the
/// copy refers to the copy's parts. An asset with a document of its own is still shared.
public interface INamesParts;
