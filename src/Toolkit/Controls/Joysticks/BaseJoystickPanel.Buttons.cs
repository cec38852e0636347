namespace Toolkit;

public abstract partial class BaseJoystickPanel
{
    /// <summary>A button that somebody listens to.</summary>
    public class JoystickButtonData
    {
        public int Id;

        /// <summary><see cref="Idle"/> or <see cref="Hold"/>.</summary>
        public int Phase;

        public List<CallbackData> CallbackList = [];

        public class CallbackData
        {
            /// <summary>Seconds; below 0 it isn't repeated.</summary>
            public float Frequency;

            /// <summary>Seconds since the last call.</summary>
            public float Timer;

            public CALLBACK Callback = null!;

            internal bool IsDue(bool isNewPress)
            {
                if (isNewPress)
                {
                    Timer = 0;
                    return true;
                }
                if (Frequency < 0)
                    return false;
                if (Timer < Frequency)
                {
                    Timer += Time.Delta;
                    return false;
                }
                Timer -= Frequency;
                return true;
            }
        }
    }
}
