namespace Korrin.World;

public enum DynamicObjectState
{
    Disabled,
    AwayOfActiveArea,
    InActiveArea,
}

/// Belongs to a grid cell, and is notified when the cell becomes active or inactive.
public interface IDynamicObject
{
    void CellSetState(GridCellState state);
}

/// The grid cell of an object, and the time since the hero left the area.
public sealed class DynamicObject : IDynamicObject
{
    public DynamicObjectState State { get; private set; }

    /// Seconds since the hero left.
    public float DisablingTimer { get; private set; }

    public GridCell? CurrentCell
    {
        get;
        set
        {
            if (field == value)
                return;
            field?.RemoveDynamicObject(this);
            field = value;
            field?.AddDynamicObject(this);
            if (field is null)
                State = DynamicObjectState.Disabled;
            else
                CellSetState(field.State);
        }
    }

    public void CellSetState(GridCellState state)
    {
        if (state == GridCellState.Disabled && State == DynamicObjectState.AwayOfActiveArea)
            return;
        State = state == GridCellState.Active ? DynamicObjectState.InActiveArea : DynamicObjectState.AwayOfActiveArea;
        DisablingTimer = 0;
    }

    public void Wait(float seconds)
    {
        if (State == DynamicObjectState.AwayOfActiveArea)
            DisablingTimer += seconds;
    }
}
