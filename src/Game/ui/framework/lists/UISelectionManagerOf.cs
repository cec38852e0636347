public abstract partial class UISelectionManager<TData, TUI> :
    UISelectionManager<TData, TUI, UISelectionManager<TData, TUI>.DataEvent, UISelectionManager<TData, TUI>.UIEvent>
    where TUI : UISelectionEntry<TData>
{
    /// <summary>
    /// Nested here so that the base class can take both event types as its type arguments.
    /// </summary>
    public class UIEvent : AuthoredEvent<TUI>;

    public class DataEvent : AuthoredEvent<TData>;
}
