/*
 * Throws NotImplementedException on each call, before any dialog is touched or onConfirm could
 * run.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UISceneGlobal
{
    public void ShowPasswordDialog(
        string title,
        string description,
        Action<string> onConfirm,
        string defaultText,
        ContentType contentType,
        int characterLimit,
        string placeholder
    ) => throw new NotImplementedException();
}
