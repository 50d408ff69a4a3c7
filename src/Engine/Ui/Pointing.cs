using System.Numerics;

namespace Engine;

// The pointer as a handler sees it: places in canvas units on the screen's plane.
public readonly record struct Pointer(Vector2 Point, Vector2 Moved, Vector2 PressedAt, Element Target);

public enum CursorShape
{
    Arrow,
    Hand,
    Beam,
}

// Elements and components that answer the pointer. Each event goes to the nearest that handles it, from the touched element upwards.
public interface IPointed
{
    void Down(Pointer pointer) { }
    void Up(Pointer pointer) { }

    // The pressed pointer has left.
    void Exit(Pointer pointer) { }
    void Click(Pointer pointer) { }
}

public interface IDragged
{
    void BeginDrag(Pointer pointer) { }
    void Drag(Pointer pointer) { }
    void EndDrag(Pointer pointer) { }
}

public interface IWheeled
{
    // False: the next one above may have it.
    bool Wheel(Vector2 notches);
}

// Moves by itself in real time, until it says false.
interface IMoving
{
    bool Move(float seconds);
}
