/*
 * Makes window models through the container and keeps those asked for as single, one for each
 * type.
 */
namespace Korrin.UI;

public sealed class WindowModelsFactory(Container container) : IWindowModelsFactory
{
    private readonly Dictionary<Type, IWindowViewModelBase> _windowModels = [];

    public TModel Build<TModel>(bool asSingle)
        where TModel : class, IWindowViewModelBase
    {
        // A kept model is returned even if this call does not ask for a single one.
        if (_windowModels.TryGetValue(typeof(TModel), out var known))
            return (TModel)known;
        var model = container.Make<TModel>();
        if (asSingle)
            _windowModels[typeof(TModel)] = model;
        return model;
    }
}
