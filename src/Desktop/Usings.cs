// The drawing library has other types by these names.
global using Material = Engine.Pictures.Material;
global using Mesh = Engine.Pictures.Mesh;
global using Model = Engine.Pictures.Model;
global using Rectangle = Engine.Rectangle;
global using Transform = Engine.Transform;
