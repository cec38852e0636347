namespace Engine.Widgets;

/// <summary>Told when its object gets or loses the focus.</summary>
public interface IFocus
{
    void OnFocus();

    void OnBlur();
}

/// <summary>Enter, or the gamepad's lower button, on the object with the focus.</summary>
public interface ISubmit
{
    void OnSubmit();
}

/// <summary>Escape, or the gamepad's right button; goes to the nearest taker from the focus upwards.</summary>
public interface ICancel
{
    /// <summary>False if there was nothing to give up; the key is for the game then.</summary>
    bool OnCancel();
}

/// <summary>An arrow key on the object with the focus.</summary>
public interface IMove
{
    void OnMove(MoveDirection direction);
}

public enum MoveDirection
{
    Up, Down, Left, Right,
}
