using QEL;
using InputManager = Torvane.InputManager;

namespace Toolkit;

/// <summary>Moves the player's own character by keys and mouse. Derived classes say what the mouse does.</summary>
public abstract class LocalPlayerMoveController : BaseCharacterMoveController
{
    protected Dictionary<int, BindKeyboardData> bindKeyDict = [];

    /// <summary>The left and the right button.</summary>
    protected BindMouseData?[] bindMouses = new BindMouseData?[2];

    protected Vector3 lastMousePosition;
    protected Vector3 deltaMousePosition;

    private readonly List<BindKeyboardData> pass = [];

    public override void Init(BasePhysicalData physicalData)
    {
        base.Init(physicalData);
        bindKeyDict = [];
        bindMouses = new BindMouseData?[2];
        lastMousePosition = InputManager.MousePosition();
    }

    public override void Process(float deltaTime)
    {
        if (IsInputActive)
            InputProcess();
        base.Process(deltaTime);
        IsMoving = false;
        rawDirection = Vector3.Zero;
    }

    /// <summary>In place of what the key did before.</summary>
    public virtual void BindKey(int keyCode, Action? onKeyDown, Action? onHold, Action? onKeyUp) =>
        bindKeyDict[keyCode] = new BindKeyboardData { Key = keyCode, OnKeyDown = onKeyDown, OnHold = onHold, OnKeyUp = onKeyUp };

    public virtual void BindMouseButton(int key, Action? onKeyDown, Action<Vector3>? onMove, Action? onKeyUp) =>
        bindMouses[key] = new BindMouseData { Key = key, OnKeyDown = onKeyDown, OnMove = onMove, OnKeyUp = onKeyUp };

    protected abstract void MouseMoveUpdate();

    protected abstract void MouseScrollUpdate();

    protected virtual void InputProcess()
    {
        IsMoving = false;
        deltaMousePosition = new Vector3(MouseAxes.Move, 0);
        MouseMoveUpdate();
        MouseScrollUpdate();
        rawDirection = Vector3.Zero;

        pass.Clear(); // a key may bind others
        foreach (var binding in bindKeyDict.Values)
            pass.Add(binding);
        foreach (var binding in pass)
            ProcessKey(binding);
        foreach (var binding in bindMouses)
        {
            if (binding is not null && ProcessButton(binding))
                return;
        }
    }

    protected virtual void ProcessKey(BindKeyboardData data)
    {
        if (data.Phase == 0)
        {
            if (!InputManager.GetKeyDown(data.Key))
                return;
            data.OnKeyDown?.Invoke();
            data.Phase = 1;
        }
        else if (InputManager.GetKey(data.Key))
            data.OnHold?.Invoke();
        else
        {
            data.OnKeyUp?.Invoke();
            data.Phase = 0;
        }
    }

    /// <summary>True when the button was let go, which ends the pass.</summary>
    private static bool ProcessButton(BindMouseData data)
    {
        if (data.Phase == 0)
        {
            if (!InputManager.GetMouseButtonDown(data.Key))
                return false;
            data.Phase = 1;
            data.OnKeyDown?.Invoke();
            data.StartPosition = data.LastPosition = InputManager.MousePosition();
            return false;
        }
        if (!InputManager.GetMouseButton(data.Key)) // the moment itself may have been missed
        {
            data.OnKeyUp?.Invoke();
            data.Phase = 0;
            return true;
        }
        var position = InputManager.MousePosition();
        var way = position - data.LastPosition;
        data.LastPosition = position;
        data.OnMove?.Invoke(way);
        return false;
    }
}
