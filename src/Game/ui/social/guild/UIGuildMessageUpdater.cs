/*
 * Sends the field's text through RequestChangeGuildMessage when UpdateData is called, and does
 * nothing without a field.
 */
namespace Torvane;

public partial class UIGuildMessageUpdater : Component
{
    public InputFieldWrapper? inputField;

    public void UpdateData()
    {
        if (inputField is not null)
            GameInstance.ClientGuildHandlers?.RequestChangeGuildMessage(new() { message = inputField.text }, ClientGuildActions.ResponseChangeGuildMessage);
    }
}
