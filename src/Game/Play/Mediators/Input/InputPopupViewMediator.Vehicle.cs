namespace Korrin.UI.ViewMediators;

// The controls of a car, for keys and touches.
public sealed partial class InputPopupViewMediator
{
    private const float MilesAnHour = 2.237f; // for a metre a second
    private const string BrakeAction = "Jump";
    private const string LeaveAction = "Interaction";
    private ChasedCar? _car;

    private void SetOnVehicle(bool isOnVehicle)
    {
        _car = isOnVehicle ? Scenes.Find<ChasedCar>() : null;
        _inputViewModel.IsOnVehicle.Value = _car is not null;
        _inputViewModel.VehicleInput.VehicleMaxSpeed.Value = ChasedCar.TopSpeed * MilesAnHour;
    }

    private void Drive()
    {
        if (_car is not { IsAlive: true } car)
            return;
        var fingers = _inputViewModel.VehicleInput;
        var direction = fingers.Direction.Value.IsZero() ? inputManager.Input.Value.Direction : fingers.Direction.Value;
        car.Steer(direction, fingers.IsBreak.Value || IsHeld(BrakeAction));
        if (inputManager.States.GetActionState(LeaveAction).State == ButtonState.Press)
            OnPlayerLeaveCar();
        fingers.VehicleSpeed.Value = (int)(car.Car.Speed * MilesAnHour);
    }

    private bool IsHeld(string action) => inputManager.States.GetActionState(action).State is ButtonState.Press or ButtonState.Hold;

    private void OnPlayerLeaveCar() => _player?.State.Attributes.TryApply(UnitAttributesUtility.RequestToLeaveVehicle);
}
