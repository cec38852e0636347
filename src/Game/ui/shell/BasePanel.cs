namespace Brevant;

public abstract partial class BasePanel : BaseDialog;
