using Engine.Pictures;

namespace Torvane;

/// <summary>Stands before answers that lead to one kind of dialog.</summary>
public partial class AnswerSign
{
    public NpcDialogType leadsTo;
    public Sprite? sign;
}
