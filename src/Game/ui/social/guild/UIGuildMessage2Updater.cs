/*
 * Sends the field's text through RequestChangeGuildMessage2 when UpdateData is called, and does
 * nothing without a field.
 */
namespace Torvane;

public partial class UIGuildMessage2Updater : Component
{
    public InputFieldWrapper? inputField;

    public void UpdateData()
    {
        if (inputField is not null)
            GameInstance.ClientGuildHandlers?.RequestChangeGuildMessage2(new() { message = inputField.text }, ClientGuildActions.ResponseChangeGuildMessage2);
    }
}
