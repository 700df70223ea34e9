global using Korvane.Engine;
global using Korvane.Engine.Audio;
global using Korvane.Engine.Devices;
global using Korvane.Engine.Networking;
global using Korvane.Engine.Tweening;
global using System.Numerics;
global using System.Text.Json.Nodes;
