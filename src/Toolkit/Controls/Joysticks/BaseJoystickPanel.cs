using Brevant;

namespace Toolkit;

/// <summary>A stick and buttons on the screen, as calls to whoever listens. It's silent while it fades.</summary>
public abstract partial class BaseJoystickPanel : BaseDialog
{
    public const int Idle = 0;
    public const int Hold = 1;

    public Joystick joystick = null!;

    /// <summary>Known by their places in here.</summary>
    public PointerListener[] buttons = [];

    protected List<CALLBACK<Vector2>> joystickCallbackList = [];
    protected Dictionary<int, JoystickButtonData> buttonDict = [];

    private readonly List<JoystickButtonData> pass = [];

    public override void OnAwake()
    {
        base.OnAwake();
        joystickCallbackList = [];
        buttonDict = [];
    }

    public override void IdleProcess()
    {
        JoystickProcess();
        ButtonProcess();
    }

    public virtual void InitJoystick(JoystickType joystickType, AxisOptions axisOptions)
    {
        joystick.axisOptions = axisOptions;
        joystick.SetMode(joystickType);
    }

    /// <summary>Called with the direction in each frame in which the stick is touched.</summary>
    public virtual void AddJoystickMessage(CALLBACK<Vector2> callback)
    {
        if (!joystickCallbackList.Contains(callback))
            joystickCallbackList.Add(callback);
    }

    public virtual void RemoveJoystickMessage(CALLBACK<Vector2> callback) => joystickCallbackList.Remove(callback);

    /// <summary>Called when the button goes down, and again after so many seconds while it's held; never again below 0.</summary>
    public virtual void AddButtonMessage(int index, float frequency, CALLBACK callback)
    {
        if (!buttonDict.TryGetValue(index, out var button))
            buttonDict.Add(index, button = new JoystickButtonData { Id = index });
        button.CallbackList.Add(new JoystickButtonData.CallbackData { Frequency = frequency, Callback = callback });
    }

    /// <summary>The one that came last, if it was added more than once.</summary>
    public virtual void RemoveButtonMessage(int index, CALLBACK callback)
    {
        if (!buttonDict.TryGetValue(index, out var button))
            return;
        var last = button.CallbackList.FindLastIndex(data => data.Callback == callback);
        if (last >= 0)
            button.CallbackList.RemoveAt(last);
        if (button.CallbackList.Count == 0)
            buttonDict.Remove(index);
    }

    protected virtual void JoystickProcess()
    {
        if (!joystick.IsTouched)
            return;
        for (var i = joystickCallbackList.Count - 1; i >= 0; i = Before(i, joystickCallbackList.Count))
            joystickCallbackList[i](joystick.Direction);
    }

    protected virtual void ButtonProcess()
    {
        pass.Clear(); // who is called may add and remove buttons
        foreach (var button in buttonDict.Values)
            pass.Add(button);
        foreach (var button in pass)
            Process(button, (uint)button.Id < buttons.Length && buttons[button.Id].Pressed);
    }

    private static void Process(JoystickButtonData button, bool isPressed)
    {
        var isNew = button.Phase == Idle;
        button.Phase = isPressed ? Hold : Idle;
        if (!isPressed)
            return;
        var callbacks = button.CallbackList;
        for (var i = callbacks.Count - 1; i >= 0; i = Before(i, callbacks.Count))
        {
            if (callbacks[i].IsDue(isNew))
                callbacks[i].Callback();
        }
    }

    // Callbacks may remove themselves and others.
    private static int Before(int index, int count) => Math.Min(index, count) - 1;
}
