using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Shakes the first gamepad through Linux's force feedback, as the window library cannot.</summary>
static unsafe class Rumble
{
    const int ReadWrite = 2;
    const nuint Upload = 0x40304580;
    const ushort Shake = 0x50,
        Play = 0x15,
        Milliseconds = 100,
        Half = 0x8000;

    [DllImport("libc")]
    static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc")]
    static extern int ioctl(int file, nuint request, Effect* effect);

    [DllImport("libc")]
    static extern nint write(int file, Order* order, nint size);

    [DllImport("libc")]
    static extern int close(int file);

    [StructLayout(LayoutKind.Explicit, Size = 48)]
    struct Effect
    {
        [FieldOffset(0)]
        public ushort Kind;

        [FieldOffset(2)]
        public short Number;

        [FieldOffset(10)]
        public ushort Length;

        [FieldOffset(16)]
        public ushort Strong;

        [FieldOffset(18)]
        public ushort Weak;
    }

    struct Order
    {
        public nint Seconds,
            Microseconds;
        public ushort Kind,
            Number;
        public int Times;
    }

    const string Devices = "/dev/input/by-id";

    /// <summary>Shakes the gamepad for a tenth of a second, without waiting for it.</summary>
    public static void Once()
    {
        if (
            Directory.Exists(Devices)
            && Directory.EnumerateFiles(Devices, "*-event-joystick").FirstOrDefault() is { } gamepad
        )
            Task.Run(() => Run(gamepad));
    }

    // An effect lives as long as the file is open.
    static void Run(string gamepad)
    {
        var file = open(gamepad, ReadWrite);
        if (file < 0)
            return;
        var effect = new Effect
        {
            Kind = Shake,
            Number = -1,
            Length = Milliseconds,
            Strong = Half,
            Weak = Half,
        };
        if (ioctl(file, Upload, &effect) >= 0)
        {
            var order = new Order
            {
                Kind = Play,
                Number = (ushort)effect.Number,
                Times = 1,
            };
            write(file, &order, sizeof(Order));
            Thread.Sleep(Milliseconds);
        }
        close(file);
    }
}
