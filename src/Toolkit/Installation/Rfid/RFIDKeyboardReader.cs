using Engine.Devices;

namespace Toolkit;

/// <summary>Hears readers that type a card's id like a keyboard, with Enter at the end.</summary>
public class RFIDKeyboardReader : Component
{
    private const float resetTime = 0.1f;
    private const int minLength = 8;
    private const int maxLength = 12;

    public static RFIDKeyboardReader? Instance;

    /// <summary>Whole ids, until somebody takes them.</summary>
    public Queue<string> RFIDQueue = [];

    private string currentId = "";
    private double lastTime; // it may run for months

    protected override void OnCreated()
    {
        Instance = this;
        lastTime = Time.Now;
        currentId = "";
        RFIDQueue = [];
    }

    protected override void OnFrame()
    {
        var now = Time.Now;
        if (now - lastTime > resetTime)
            (lastTime, currentId) = (now, "");
        // Windows tell of Enter as a key, not as a letter.
        var isEntered = Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.NumpadEnter);
        if (Keyboard.Typed.Count == 0 && !isEntered)
            return;
        foreach (var letter in Keyboard.Typed)
        {
            isEntered |= letter is '\r' or '\n';
            if (letter is '\r' or '\n')
                break;
            currentId += char.ConvertFromUtf32(letter);
        }
        if (isEntered)
            End();
        lastTime = now;
    }

    private void End()
    {
        if (currentId.Length is >= minLength and <= maxLength)
            RFIDQueue.Enqueue(currentId);
        currentId = "";
    }
}
