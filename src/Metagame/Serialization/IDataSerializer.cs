namespace Project.Scripts.Serialization;

/// The one way in which the game's data become text and come back.
public interface IDataSerializer
{
    T? Deserialize<T>(string serializedData);
    object? Deserialize(string serializedData, Type type);
    string Serialize(object obj);
}
