global using System.Text.Json.Nodes;
global using Korvane.Server.Accounts;
global using Korvane.Server.Data;
global using Korvane.Server.Rules;
global using Korvane.Testing;
