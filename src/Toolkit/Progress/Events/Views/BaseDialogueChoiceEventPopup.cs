namespace Toolkit;

/// <summary>A question with yes and no.</summary>
public class BaseDialogueChoiceEventPopup : BaseDialogueEventPopup
{
    protected CALLBACK? OnAnswerYes;
    protected CALLBACK? OnAnswerNo;

    public override void SetDialogue(Conversation conversation) => base.SetDialogue(conversation);

    public virtual void SetChoiceDialogue(Conversation conversation, CALLBACK? OnYes, CALLBACK? OnNo)
    {
        SetDialogue(conversation);
        (OnAnswerYes, OnAnswerNo) = (OnYes, OnNo);
    }

    public virtual void SendYes()
    {
        OnAnswerYes?.Invoke();
        ToggleDialogButtonContainer(false);
    }

    public virtual void SendNo()
    {
        OnAnswerNo?.Invoke();
        ToggleDialogButtonContainer(false);
    }

    public override void OnClose()
    {
        (OnAnswerYes, OnAnswerNo) = (null, null);
        base.OnClose();
    }
}
