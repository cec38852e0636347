using Engine.Widgets;
using Torvane;

namespace Toolkit;

/// <summary>What somebody says, with a row of answers, which are told by their index.</summary>
public class BaseDialogueEventPopup : BaseEventPopup
{
    [Authored] protected Label? npcNameText;
    [Authored] protected Label? npcDialogueText;
    [Authored] protected Image? npcImage;
    [Authored] protected GameObject dialogueButtonContainer = null!;
    [Authored] protected Button[] dialogueButtons = [];

    public virtual void SetDialogue(Conversation conversation)
    {
        npcDialogueText?.Text = conversation.message;
        npcNameText?.Text = conversation.name;
    }

    public virtual void NextDialogue() { }

    /// <summary>The last thing that is said closes the dialog after a while.</summary>
    public virtual void ChangeDialogue(Conversation conversation, bool isFinalDialog, int closeTimeMillisec, CALLBACK? OnDialogClose)
    {
        npcNameText?.Text = conversation.name;
        npcDialogueText?.Text = conversation.message;
        if (isFinalDialog)
            CloseLater().Forget();

        async Task CloseLater()
        {
            await Wait.Milliseconds(closeTimeMillisec);
            if (!this.Exists())
                return;
            Close();
            OnDialogClose?.Invoke();
        }
    }

    public virtual void ToggleInteractButton(int button, bool value) => dialogueButtons[button].Allow(value ? "" : "Not possible now", Reason.Lack);

    public virtual void ToggleButton(int button, bool value)
    {
        if (value)
            ToggleDialogButtonContainer(true);
        dialogueButtons[button].GameObject.SetActive(value);
    }

    public virtual void ToggleEveryButtonExcept(int[] buttons, bool value)
    {
        if (value)
            ToggleDialogButtonContainer(true);
        for (var i = 0; i < dialogueButtons.Length; i++)
            dialogueButtons[i].GameObject.SetActive(buttons.Contains(i) == value);
    }

    public virtual void ToggleEveryButtonExcept(int button, bool value) => ToggleEveryButtonExcept([button], value);

    public virtual void ToggleDialogButtonContainer(bool value) => dialogueButtonContainer.SafeSetActive(value);
}
