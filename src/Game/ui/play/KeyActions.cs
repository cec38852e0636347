using Torvane;

namespace Brevant;

/// <summary>What the player's keys open. They rest while something is typed or asked.</summary>
public sealed partial class KeyActions : Component
{
    public List<KeyAction> actions = [];

    protected override void OnFrame()
    {
        if (GameplayScreen.AreKeysTaken)
            return;
        foreach (var action in actions)
        {
            if (InputManager.GetButtonDown(action.buttonName))
                action.onPress.Invoke();
        }
    }

    public partial class KeyAction
    {
        /// <summary>By its name in the controls.</summary>
        public string buttonName = "";

        public AuthoredEvent onPress = new();
    }
}
