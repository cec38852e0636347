/*
 * Keeps a KeyData for each key that was given a listener, and turns the polled state of that key
 * into down, hold and up calls. Adding a listener creates the entry through Of; taking off the
 * last one drops it through DropIfEmpty, which ends the polling of that key. The entry also holds
 * the key's Phase, so a key dropped and added again while held counts as up until GetKeyDown
 * reports it anew.
 */
namespace QEL;

/// <summary>Calls whoever listens to a key. It does so when it is processed, once a frame; the newest listener comes first.</summary>
public partial class KeyboardController
{
    public const int Up = 0;
    public const int Down = 1;

    private readonly Dictionary<int, KeyData> keyDict = [];

    public bool IsActive { get; set; } = true;

    public void Process()
    {
        if (!IsActive || keyDict.Count == 0)
            return;
        // Listeners may add and remove keys.
        foreach (var (key, data) in keyDict.ToArray())
        {
            // A key gets one kind of call in a pass: the press calls only the down list, and
            // holding starts with the next pass. The data comes from a copy, so a key that
            // RemoveKey takes out midway may still get its call in this pass.
            if (data.Phase == Up && Torvane.InputManager.GetKeyDown(key))
            {
                data.Phase = Down;
                Call(data.KeyDownList);
            }
            else if (data.Phase == Down && Torvane.InputManager.GetKey(key))
                Call(data.KeyHoldList);
            else if (data.Phase == Down)
            {
                // Also reached when the key was let go while IsActive was false; the up call then
                // comes with the first active pass.
                data.Phase = Up;
                Call(data.KeyUpList);
            }
        }
    }

    /// <summary>Also if it listens already.</summary>
    public void AddKeyListener(int keyCode, CALLBACK? onKeyDown, CALLBACK? onKeyHold, CALLBACK? onKeyUp)
    {
        // Of is asked only for a given callback, so three nulls leave no empty entry behind. A
        // callback added twice runs twice and has to be taken off twice.
        if (onKeyDown is not null)
            Of(keyCode).KeyDownList.Add(onKeyDown);
        if (onKeyHold is not null)
            Of(keyCode).KeyHoldList.Add(onKeyHold);
        if (onKeyUp is not null)
            Of(keyCode).KeyUpList.Add(onKeyUp);
    }

    public void RemoveKeyListener(int keyCode, CALLBACK? onKeyDown, CALLBACK? onKeyHold, CALLBACK? onKeyUp)
    {
        if (!keyDict.TryGetValue(keyCode, out var data))
        {
            Log.Warning(NoKey(keyCode));
            return;
        }
        // A callback that isn't in the list is passed over in silence, unlike in Remove.
        if (onKeyDown is not null)
            data.KeyDownList.Remove(onKeyDown);
        if (onKeyHold is not null)
            data.KeyHoldList.Remove(onKeyHold);
        if (onKeyUp is not null)
            data.KeyUpList.Remove(onKeyUp);
        DropIfEmpty(keyCode, data);
    }

    public void AddKeyDownListener(int keyCode, CALLBACK callback) => AddOnce(Of(keyCode).KeyDownList, callback);

    public void AddKeyHoldListener(int keyCode, CALLBACK callback) => AddOnce(Of(keyCode).KeyHoldList, callback);

    public void AddKeyUpListener(int keyCode, CALLBACK callback) => AddOnce(Of(keyCode).KeyUpList, callback);

    public void AddKeyDownListener(CALLBACK callback, params int[] keyCodes) => Array.ForEach(keyCodes, key => AddKeyDownListener(key, callback));

    public void RemoveKeyDownListener(int keyCode, CALLBACK callback) => Remove(keyCode, callback, data => data.KeyDownList, Log.Warning);

    public void RemoveKeyHoldListener(int keyCode, CALLBACK callback) => Remove(keyCode, callback, data => data.KeyHoldList, Log.Error);

    public void RemoveKeyUpListener(int keyCode, CALLBACK callback) => Remove(keyCode, callback, data => data.KeyUpList, Log.Error);

    public void RemoveKeyDownListener(CALLBACK callback, params int[] keyCodes) =>
        Array.ForEach(keyCodes, key => RemoveKeyDownListener(key, callback));

    public void RemoveKey(int keyCode) => keyDict.Remove(keyCode);

    private static void Call(List<CALLBACK> callbacks)
    {
        // Clamped to the count, so a listener may take itself off: of three, the one at index 2
        // leaves, two remain, and the next index is 1. If all leave, the index becomes -1 and the
        // loop ends. One added meanwhile goes to the end and waits for the next pass.
        for (var i = callbacks.Count - 1; i >= 0; i = Math.Min(i, callbacks.Count) - 1)
            callbacks[i]();
    }

    private static void AddOnce(List<CALLBACK> callbacks, CALLBACK callback)
    {
        if (!callbacks.Contains(callback))
            callbacks.Add(callback);
    }

    /// <summary>
    /// The caller's choose picks the list, and complain the log level: a warning for down, an error
    /// for hold and up.
    /// </summary>
    private void Remove(int keyCode, CALLBACK callback, Func<KeyData, List<CALLBACK>> choose, Action<string> complain)
    {
        if (!keyDict.TryGetValue(keyCode, out var data))
            complain(NoKey(keyCode));
        else if (!choose(data).Remove(callback))
            complain($"Keyboard Controller try to remove key {NameOf(keyCode)} callback that doesn't exist.");
        else
            DropIfEmpty(keyCode, data);
    }

    private static string NoKey(int keyCode) => $"Keyboard Controller try to remove key {NameOf(keyCode)} doesn't exist.";

    private static string NameOf(int keyCode) => Torvane.KeyConvertUtils.KeyCodeToKey(keyCode).ToString();

    private void DropIfEmpty(int keyCode, KeyData data)
    {
        if (data.KeyDownList.Count + data.KeyHoldList.Count + data.KeyUpList.Count == 0)
            keyDict.Remove(keyCode);
    }

    private KeyData Of(int keyCode)
    {
        if (!keyDict.TryGetValue(keyCode, out var data))
            keyDict[keyCode] = data = new KeyData();
        return data;
    }

    public class KeyData
    {
        public int Phase;
        public List<CALLBACK> KeyDownList = [];
        public List<CALLBACK> KeyHoldList = [];
        public List<CALLBACK> KeyUpList = [];
    }
}
