namespace Toolkit;

public class BaseEventPopup : BaseEventView;
