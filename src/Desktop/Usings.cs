// The drawing library has other types by these names.
global using Mesh = Engine.Pictures.Mesh;
global using Rectangle = Engine.Rectangle;
global using Transform = Engine.Transform;
