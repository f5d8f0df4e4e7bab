namespace Korrin.UI;

public sealed class ViewModelNotFoundException(Type type) : Exception($"ViewModel of type ({type.Name}) not found");
