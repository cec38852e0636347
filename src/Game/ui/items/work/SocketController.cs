/*
 * Puts a remove button on a socket's entry, visible while the socket holds something. A click
 * tells UIEnhanceSocketItem which gem and which socket are meant, then opens its removal panel.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>On an entry for a socket: offers to take out what is in it.</summary>
public partial class SocketController : Component
{
    public Button removeButton = null!;
    public UICharacterItem uiCharacterItem = null!;

    [Authored] private GameObject? chosen;

    public void OnSelected()
    {
        if (UIEnhanceSocketItem.Instance is not { } panel)
        {
            Log.Error("UIEnhanceSocketItem not found.");
            return;
        }
        // Gem and socket are noted before the panel opens, so that it doesn't come up with an
        // earlier choice.
        panel.RemoveEnhancerId = uiCharacterItem.CharacterItem.dataId;
        panel.ChosenSocket = this;
        panel.OpenRemovePanel();
    }

    public void Setup() => removeButton.GameObject.SetActive(uiCharacterItem.CharacterItem.NotEmptySlot());

    protected override void OnCreated()
    {
        uiCharacterItem ??= Get<UICharacterItem>()!;
        removeButton.onClick.Set(OnSelected);
        uiCharacterItem.onUpdateData += _ => Setup();
        // Called once by hand, as the entry may have got its data before the subscription.
        Setup();
    }

    /// <summary>
    /// The panel holds a single ChosenSocket, so choosing another entry clears this mark on the
    /// next frame.
    /// </summary>
    protected override void OnFrame() => chosen?.SetActive(UIEnhanceSocketItem.Instance?.ChosenSocket == this);
}
