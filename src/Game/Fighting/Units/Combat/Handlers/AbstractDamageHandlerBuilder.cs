using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// An entry of the handler list with the settings of a handler.
public abstract class AbstractDamageHandlerBuilder
{
    private const string Ending = "HandlerBuilder";

    [JsonIgnore]
    public virtual string Name => GetType().Name.Replace(Ending, "");

    public abstract IDamageHandler Build(Container container);
}

/// The handler is made with the services that it asks for, and with this entry if it has settings.
public abstract class DamageHandlerBuilder<THandler> : AbstractDamageHandlerBuilder
    where THandler : class, IDamageHandler
{
    public override IDamageHandler Build(Container container) => container.Make<THandler>(this);
}
