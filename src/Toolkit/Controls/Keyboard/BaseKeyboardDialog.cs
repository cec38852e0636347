using Brevant;
using Engine.Widgets;

namespace QEL;

/// <summary>A keyboard on the screen. A table says what each of its buttons shows and sends.</summary>
public abstract class BaseKeyboardDialog : BaseDialog
{
    /// <summary>By the button's name: two texts for each language, of which the second is the shifted one.</summary>
    protected Dictionary<string, string[]> data = [];

    protected Button[] buttons = [];
    protected int languageIndex;
    protected bool isShifting;

    public override void OnAwake()
    {
        base.OnAwake();
        InitData();
        (isShifting, languageIndex) = (false, 0);
        buttons = GameObject.GetAllInChildren<Button>();
        foreach (var button in buttons)
            InitButton(button);
    }

    /// <summary>What the key means at the moment.</summary>
    public string GetCommand(string name)
    {
        if (data.TryGetValue(name, out var texts))
            return texts[languageIndex * 2 + (isShifting ? 1 : 0)];
        Log.Error($"button {name} not found.");
        return "";
    }

    protected virtual void InitButton(Button button)
    {
        var name = button.Name;
        if (name == "unused")
        {
            button.GameObject.Destroy();
            return;
        }
        SetButtonData(button);
        button.onClick.Add(() => OnClick(name));
    }

    /// <summary>Each line is a button's name and its texts, between commas; those that begin with # are notes.</summary>
    protected virtual void InitData()
    {
        data = [];
        var path = GetFileData();
        if (!Assets.Has(path) || Assets.Load<RawFile>(path) is not { } file)
        {
            Log.Error($"file not found: {path}");
            return;
        }
        var count = GetPartDataCount();
        foreach (var line in file.Text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] != '#' && line.Split(',') is var parts && parts.Length >= count)
                data.TryAdd(parts[0], parts[1..count]);
        }
    }

    protected virtual void SetButtonData(Button button) => button.GetInChildren<Label>()?.Text = GetCommand(button.Name);

    public virtual void OnClick(string buttonName) => Send(GetCommand(buttonName));

    public virtual void OnShiftHit()
    {
        isShifting = !isShifting;
        ShowKeys();
    }

    public virtual void OnSwapLanguage()
    {
        isShifting = false;
        languageIndex = (languageIndex + 1) % GetTotalLanguage();
        ShowKeys();
    }

    protected abstract string GetFileData();

    /// <summary>The button's name and its texts.</summary>
    protected abstract int GetPartDataCount();

    protected abstract int GetTotalLanguage();

    private protected static void Send(string command)
    {
        if (InputManager.Instance.Exists())
            InputManager.Instance.InputString.Enqueue(command);
        else
            Log.Error("Input Manager is not initialize!");
    }

    private void ShowKeys()
    {
        foreach (var button in buttons)
        {
            if (button.Exists())
                SetButtonData(button);
        }
    }
}
